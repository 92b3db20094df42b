/*
 * Turns search results into what a screen can print. One function splits a name into strong and
 * plain segments; the other lists a registered store's facts as pairs of label and value, with
 * rows that depend on the kind of store and on its answers. Labels and answer texts come from the
 * questions of the registration form, so a change there shows here too.
 */
import { BusinessNature } from '@/core/values/businessNature'
import type { Segment } from '@/core/values/segments'
import { CustomerType, getTypeTxt } from '@/features/customers/records'
import { answerText, deviceScopes, foodScopes, franchises, NO_SCOPES, questions, type Question } from '../store/questions'
import { DeviceCertificate, isClinicKind, isDrugKind } from '../store/storeForm'
import type { RegisteredStore } from './records'

/** A name in which every character stands out that the searched text has anywhere. */
export function markCharacters(name: string, searched: string): Segment[] {
  const line: Segment[] = []
  // Iterating a string goes by code point, so a rare character made of two UTF-16 units stays
  // whole.
  for (const text of name) {
    // An empty searched text contains no character, so the whole name then stays plain.
    const look = searched.includes(text) ? 'strong' : undefined
    const last = line.at(-1)
    // Growing the last segment keeps neighbours of one look together: 康宁大 becomes 康宁 and 大, not
    // three segments.
    if (last && last.look === look) last.text += text
    else line.push({ text, look })
  }
  return line
}

type Fact = readonly [name: string, value: string | null | undefined]

/**
 * A value that matches none of the options gives an empty text, not a missing row.
 */
const answered = ({ label, options }: Question, value: unknown): Fact => [label, answerText(options, value)]
/**
 * An empty list joins to '', which is falsy, so it reads the same as null: NO_SCOPES.
 */
const listed = (scopes?: string[] | null) => scopes?.join(',') || NO_SCOPES
/**
 * The facts are built before the call even if they are then dropped, so building them has to work
 * for absent values.
 */
const when = (isShown: unknown, ...facts: Fact[]) => (isShown ? facts : [])

/** What a registered store's detail tells, from top to bottom. */
export function factsOf(store: RegisteredStore): Fact[] {
  const type = store.customerType ?? 0
  // A code that is neither none nor held, null included, counts as merged: a chain drugstore
  // without a code is told as 已合并.
  const devices = [DeviceCertificate.none, DeviceCertificate.held].find(code => code === store.customerSecondApparatusType) ?? DeviceCertificate.merged
  // Rows with null values stay in the list. The food licence number hangs on its scope list being
  // there at all: [] is truthy and shows it, null hides it.
  return [
    ['客户类型', getTypeTxt(type)],
    ...when(type === CustomerType.连锁药店, ['连锁性质', answerText(franchises, store.franchiseNature)], ['门店别名', store.customerAlias]),
    ...when(
      type === CustomerType.诊所, answered(questions.nature, store.businessNature === BusinessNature.profit ? BusinessNature.profit : BusinessNature.nonProfit),
    ),
    ['营业执照证号', store.businessLicenseNo],
    ...when(isClinicKind(type), ['医疗机构执业许可证号', store.medicalEstablishmentNo]),
    ...when(
      isDrugKind(type),
      ['药品经营许可证号', store.pharmaceuticalTradingNo],
      answered(questions.devices, devices),
      ...when(devices === DeviceCertificate.held, [deviceScopes.label, listed(store.secondApparatusScopeList)], ['二类医疗器械备案凭证', store.secondApparatusNo]),
    ),
    ['注册地址', store.address],
    ['收货地址', store.areaFullName],
    ['', store.receivingAddress],
    answered(questions.food, !!store.isHasFood),
    ...when(
      store.isHasFood, [foodScopes.label, listed(store.foodBusinessLincense)], ...when(store.foodBusinessLincense, ['食品经营许可证号', store.foodBusinessLincenseNo]),
    ),
    ...when(isClinicKind(type), answered(questions.treatment, !!store.isHasChineseMedicineDrink)),
    ...when(isDrugKind(type), answered(questions.decoctionPieces, !!store.isHasChineseMedicineDrink)),
  ]
}
