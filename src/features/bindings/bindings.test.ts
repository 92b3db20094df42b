/*
 * Checks the rules by which stores and customers are found fit for a binding: chains, commercial
 * companies, and digestion managers or medical assistants. The rules are plain functions, so most
 * tests hold a table of flags against the expected look, refusal or permission. The last test is
 * about state: it drives a selection through changing pages of a list, where the order of steps
 * matters.
 */
import { expect, it } from 'vitest'
import { nextTick, shallowReactive } from 'vue'
import { useSelection } from '@/core/screen/useSelection'
import { candidateLook, rivalApplication, roleRefusal, type ChainRole } from './chains/rules'
import { companyLook, storeLook } from './commercial/stores'
import { alsoLaterRows } from './people/alsoLaterRows'
import type { BindingType } from './people/records'
import { mayChoose } from './people/rules'
import { nameRefusal } from './storeSearch'

/**
 * An application by which some store joins the chain of `mainCustomerId`. The cases below show
 * that statuses 0, 1 and 4 count as pending, while 2 and 3 don't.
 */
const applying = (mainCustomerId: string, auditStatus = 1) =>
  ({ isHaveApply: true, auditStatus, auditRecordId: '84', mainCustomerId, count: 1, customer: { id: mainCustomerId, customerName: '' } })

// Type 128 is the head office here and 16 the branch. A pending application stops only the
// opposite role: with 'own' as the main store, 'own' can go on as a head office, but not as a
// branch.
it.each<[ChainRole, number, ReturnType<typeof applying> | null, object | undefined]>([
  ['headOffice', 16, null, { alert: '当前门店类型不是连锁总部，无法进行关联，请重新选择' }],
  ['branch', 128, applying('own'), { alert: '当前门店类型不是连锁药店，无法进行关联，请重新选择' }],
  ['headOffice', 128, applying('other', 0), { toast: '当前门店正在申请绑定连锁总部中...' }],
  ['branch', 16, applying('own', 4), { toast: '当前门店正在申请绑定连锁药店中...' }],
  ['headOffice', 128, applying('other', 3), undefined],
  ['headOffice', 128, applying('own'), undefined],
  ['branch', 16, applying('other'), undefined],
])('as a %s, a store of type %i with the application %j hears %j', (role, customerType, application, refusal) => {
  expect(roleRefusal(role, { id: 'own', customerType }, application)).toEqual(refusal)
})

// With both flags set, applying wins over bound.
it('a head office can’t take a store that is spoken for, while a branch can join any', () => {
  const both = { isApply: true, isBind: true }
  expect([candidateLook(128, both).tag, candidateLook(128, { ...both, isApply: false }).tag, candidateLook(16, both)]).toEqual(['申请中', '已绑定', {}])
  expect([rivalApplication('own', applying('own')), rivalApplication('own', applying('other', 2))]).toEqual([undefined, undefined])
  expect(rivalApplication('own', applying('other'))).toBeDefined()
})

it.each([
  [true, false, false, true, true, undefined],
  [true, true, true, true, false, '申请中'],
  [true, false, true, true, false, '已绑定'],
  [false, true, false, false, false, '首营未通过'],
])('certified %s, applying %s, bound %s: as a company %s, as a store %s', (isFirstAuthStatus, isApply, isBind, asCompany, asStore, tag) => {
  const row = { isFirstAuthStatus, isApply, isBind }
  expect([!companyLook(row).isRefused, !storeLook(row).isRefused, storeLook(row).tag]).toEqual([asCompany, asStore, tag])
})

it('a name is searched for with 4 to 100 characters', () => {
  expect([3, 4, 100, 101].map(length => nameRefusal('药'.repeat(length)))).toEqual(['客户名称至少输入四个字！', undefined, undefined, '客户名称最多输入100个字！'])
})

/**
 * The least that a digestion manager's new customer needs; the rows below take away or add one
 * flag at a time.
 */
const core = { isCoreCustomer: true, isChoose: 1 }

it.each<[BindingType, boolean, object, boolean]>([
  [1, false, core, true],
  [1, false, { isChoose: 1 }, false],
  [1, false, { ...core, isChoose: 2 }, false],
  [1, false, { ...core, isBindMedicalAssistant: true }, false],
  [1, false, { ...core, isBindMedicalAssistant: true, isMedicalAssistant: true }, true],
  [2, false, { isChoose: 2 }, true],
  [2, false, { isChoose: 0 }, false],
  [1, true, { isChoose: 1 }, true],
  [1, true, { isChoose: 0 }, false],
  [2, true, {}, true],
  [3, false, core, false],
])('in a list of type %i, for an assistant: %s, the row %j can be chosen: %s', (type, isAssistant, row, may) => {
  expect(mayChoose(type, isAssistant, row)).toBe(may)
})

// Row 4 can't be ticked, so the longer page adds only 3. The empty list has another first row,
// which ends the taking before 5 and 6 arrive.
it('"全选" takes later pages, but not the rows of the next search, and leaves earlier ticks alone', async () => {
  const list = shallowReactive({ rows: [1, 2], id: (row: number) => row })
  const chosen = alsoLaterRows(useSelection(list, row => row !== 4), list)
  // The watcher runs only after the tick, so each new page has to be awaited.
  const show = (rows: number[]) => ((list.rows = rows), nextTick())
  chosen.toggleAll()
  await show([1, 2, 3, 4])
  await show([])
  await show([5, 6])
  expect(chosen.rows).toEqual([1, 2, 3])
  // Twice in a row ticks 5 and 6 and takes them back; 7 must then stay out.
  chosen.toggleAll()
  chosen.toggleAll()
  await show([5, 6, 7])
  expect(chosen.rows).toEqual([1, 2, 3])
})
