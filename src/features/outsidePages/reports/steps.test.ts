/*
 * Pins down the exact addresses of the report pages and the way their history changes. Paths are
 * encoded twice, a viewlet that comes in a report's message is used as it came, and a step back
 * drops repeated pages before it drops the last one.
 */
import { expect, it } from 'vitest'
import { EmployeePost } from '@/core/session/roles'
import { firstViewlet, PURCHASES_VIEWLET, purchasesKey, reportAddress, stepBack, stepIn } from './steps'

it.each([
  ['a first page', firstViewlet(' 日/a b.frm '), '7', 'viewlet=%25E6%2597%25A5%252Fa%2520b.frm&op=h5&EmployeeID=7'],
  ['no page', firstViewlet(null), '7', 'viewlet=&op=h5&EmployeeID=7'],
  ['a step down, whose viewlet stays as it came', 'a%252Fb.cpt&op=view', '8&token=x', 'viewlet=a%252Fb.cpt&op=view&EmployeeID=8%26token%3Dx'],
])('the address of %s', (_, viewlet, username, middle) => {
  // `encodeURIComponent` makes "%2F" of the slash and `encodeURI` then makes "%252F" of that. The
  // username is encoded once, so "8&token=x" stays one value and adds no second token.
  expect(reportAddress('https://r.example', 't+1', { viewlet, username }, '9')).toBe(
    `https://r.example/webroot/decision/view/form?token=t%2B1&${middle}&DivisionId=9`,
  )
})

it('the purchases are loaded by one path, and remembered by another', () => {
  const paths = [PURCHASES_VIEWLET, purchasesKey(EmployeePost.推广经理), purchasesKey(EmployeePost.片区经理)]
  expect(paths.map(path => decodeURIComponent(decodeURI(path)))).toEqual([
    '推广经理/客户近100天控销商品购买数据.cpt&op=write',
    '/推广经理/客户近100天专销商品购买数据.cpt&op=write',
    '',
  ])
})

// A step is its viewlet's letter and its employee's digit.
it.each([
  ['', ''],
  ['f1', ''],
  ['f1 a2', 'f1'],
  ['f1 a2 b3', 'f1 a2'],
  ['f1 a2 a3', 'f1'],
  ['f1 a2 a3 b4', 'f1 a2'],
  ['f1 f2', ''],
])('back from "%s" leaves "%s"', (before, after) => {
  // For "f1 a2 a3 b4", a3 goes as a repeat of a, then b4 as the last step, which leaves "f1 a2".
  const history = (steps: string) => steps.split(' ').filter(Boolean).map(step => ({ viewlet: step[0]!, username: step[1]! }))
  expect(stepBack(history(before))).toEqual(history(after))
})

it.each([
  [{ params: { viewlet: 'a', EmployeeID: 7 } }, { viewlet: 'a', username: '7' }],
  [{ params: { viewlet: '', EmployeeID: '7' } }, undefined],
  [{ params: { viewlet: 'a' } }, undefined],
  [{ params: null }, undefined],
  ['ready', undefined],
  [null, undefined],
])('the message %j asks for %j', (message, step) => {
  expect(stepIn(message)).toEqual(step)
})
