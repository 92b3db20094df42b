/*
 * Checks the helpers that tidy, write and read request bodies, mostly by comparing a small input
 * with its exact result. Writing and reading are also checked against each other, since decodeForm
 * has to undo encodeForm.
 */
import { expect, it } from 'vitest'
import { decodeForm, encodeForm, encodeQuery, isAllObjectValuesEmpty, pruneEmptyParams, transFirstToUpper } from './bodies'

it('drops what is empty from a copy', () => {
  // Zero, false, NaN and an empty list count as filled, so they stay.
  const given = { a: '', b: 0, c: false, d: null, e: [1, '', 2], f: { g: undefined, h: NaN }, i: [] }
  expect(pruneEmptyParams(given)).toEqual({ b: 0, c: false, e: [1, 2], f: { h: NaN }, i: [] })
  expect(given.f).toHaveProperty('g')
})

it.each([
  [{ keyword: '', kinds: [], enabled: undefined }, true],
  [{ keyword: '', kinds: [], enabled: false }, false],
  [{ keyword: '', kinds: [1] }, false],
])('the filter %o narrows nothing: %s', (filter, isEmpty) => expect(isAllObjectValuesEmpty(filter)).toBe(isEmpty))

it.each([
  [{ name: '李 晓梅&=#', ok: true }, 'name=%E6%9D%8E%20%E6%99%93%E6%A2%85%26%3D%23&ok=true'],
  [{ ids: [1, 2] }, 'ids=1&ids=2'],
  [{ ids: [] }, ''],
  [{ range: { from: 1 } }, 'range%5Bfrom%5D=1'],
])('writes the query %o', (params, text) => {
  expect(encodeQuery(params)).toBe(text)
})

it('reads a form back as it was written, long lists of records included', () => {
  // The ids are text because decodeForm returns every plain value as text. With 120 rows the keys
  // run from 0 to 119, and each must equal its place for the rows to become a list again.
  const goods = Array.from({ length: 120 }, (_, place) => ({ id: `7${place}`, counts: ['1', '2'] }))
  const body = { customer: { name: 'a[0]&b=c%' }, goods, note: '' }
  expect(decodeForm(encodeForm(body))).toEqual(body)
})

// In the second text `list` is already a list when the bracketed key arrives, so a fresh record
// without a prototype replaces it.
it.each([
  '__proto__[admin]=1&a=b',
  'list=1&list=2&list[__proto__][__proto__][admin]=1&a=b',
])('reads names that mean something to the language as plain names: %s', text => {
  const fields = decodeForm(text)
  expect(fields.a).toBe('b')
  // A new object would show `admin` if the shared prototype had been changed.
  expect({}).not.toHaveProperty('admin')
  expect(fields).not.toHaveProperty('admin')
})

it('spells a record as the older gateway does, down to its nested rows', () => {
  const record = { name: '李晓梅', Age: 30, store: { city: '成都' }, rows: [{ id: 1 }, 'id'] }
  expect(transFirstToUpper(record)).toBe(record)
  expect(record).toEqual({ Name: '李晓梅', Age: 30, Store: { City: '成都' }, Rows: [{ Id: 1 }, 'id'] })
})
