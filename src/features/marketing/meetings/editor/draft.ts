/*
 * Holds the state of the meeting editor as plain values. A draft starts from `emptyDraft`, takes
 * over a stored meeting through `withStored` and changes through `withPick`, which returns a new
 * draft or a refusal text. `rulesOf` and `isComplete` judge it, and `bodyOf` strips the editor's
 * own fields before it is saved. The count texts double as marks: an empty one means that those
 * people are still to be chosen.
 */
import { _DateBiJiao } from '@/core/values/dates'
import type { DigestionManager } from '@/features/bindings/people/records'
import type { AddressInfo } from '@/features/visits/address/records'
import type { FormRules } from '@/kit/form/items'
import type { AcademicConference, ConferenceCustomer, ConferenceForm } from '../records'

/** The form, and what only the editor needs beside it. */
export interface Draft extends ConferenceForm {
  speakerName: string
  selectedCustomer: readonly ConferenceCustomer[]
  /** The therapy that is its subject. */
  checkedContent: string
}

export const NAME_LENGTH = 10

export const emptyDraft = (): Draft => ({
  academicConferenceName: '', city: '', address: '', startTime: '', endTime: '', longitude: '', latitude: '', digestionManagerId: '',
  therapyConfigIds: [], customerIds: [], peopleNum: null, salesmanIds: [], popuManagerNum: null,
  speakerName: '', selectedCustomer: [], checkedContent: '',
})

/**
 * An empty list gives '' and not a zero with its unit, so that `isComplete` sees that nobody is
 * chosen.
 */
const countText = ({ length }: readonly unknown[], unit: string) => (length ? length + unit : '')

/** The stored meeting wins in every field that it has, also in those that nobody here knows. */
export function withStored(draft: Draft, meeting: AcademicConference, selectedCustomer: readonly ConferenceCustomer[]): Draft {
  const [customerIds, salesmanIds] = [meeting.customerIds ?? [], meeting.salesmanIds ?? []]
  // The fields after `...meeting` override it: null lists become empty ones, and the counts are
  // worked out anew from the ids.
  return {
    ...draft, ...meeting, customerIds, salesmanIds, selectedCustomer,
    therapyConfigIds: meeting.therapyConfigIds ?? [],
    peopleNum: countText(customerIds, '人'),
    popuManagerNum: countText(salesmanIds, '人'),
    speakerName: meeting.digestionManagerName ?? '',
    checkedContent: meeting.therapyConfigs?.[0]?.id ?? draft.checkedContent,
  }
}

export type TimeField = 'startTime' | 'endTime'

export type Picked =
  | { field: TimeField; time: string }
  | { place: Pick<AddressInfo, 'address' | 'city' | 'lat' | 'lon'> }
  | { speaker: Pick<DigestionManager, 'salesmanId' | 'digestionName'> }
  | { managers: string[] }
  | { customers: readonly ConferenceCustomer[] }

/**
 * `customerIds` is left alone: old ids remain until a new pick replaces them, while the empty
 * count keeps `isComplete` false.
 */
const noCustomers = { selectedCustomer: [], peopleNum: '' }

/** The draft after a pick, or why the pick won't do. Who is free depends on the time, and the customers depend on the managers. */
export function withPick(draft: Draft, picked: Picked): Draft | string {
  if ('place' in picked) {
    const { address, city, lat, lon } = picked.place
    return { ...draft, address, city, latitude: lat, longitude: lon }
  }
  if ('speaker' in picked) return { ...draft, digestionManagerId: picked.speaker.salesmanId, speakerName: picked.speaker.digestionName }
  if ('managers' in picked) return { ...draft, ...noCustomers, salesmanIds: picked.managers, popuManagerNum: countText(picked.managers, ' 人') }
  if ('customers' in picked) {
    const { customers } = picked
    return { ...draft, selectedCustomer: customers, customerIds: customers.map(({ customerId }) => customerId), peopleNum: countText(customers, ' 人') }
  }
  // The new time stands last, so it replaces the one copied from the draft. Managers and customers
  // are cleared even if the time is the same as before.
  const timed = { ...draft, ...noCustomers, salesmanIds: [], popuManagerNum: '', [picked.field]: picked.time }
  return endsTooEarly(timed) ? '开始时间不能晚于结束时间！' : timed
}

/**
 * As long as one of the times is missing there is nothing to compare, and the draft passes.
 */
const endsTooEarly = ({ startTime, endTime }: Draft) => !!startTime && !!endTime && _DateBiJiao(startTime, endTime)

const needed = ['academicConferenceName', 'address', 'startTime', 'endTime', 'digestionManagerId', 'peopleNum', 'popuManagerNum', 'checkedContent'] as const
export const isComplete = (draft: Draft) => needed.every(field => draft[field])

/**
 * The end time's validator reads the draft passed in and not the value under test, so the rules
 * have to be built from the draft that is being judged.
 */
export const rulesOf = (draft: Draft): FormRules<Draft> => ({
  academicConferenceName: [
    { required: true, message: '请输入会议名称' },
    { validator: name => [...name].length <= NAME_LENGTH, message: '会议名称最多10个字' },
  ],
  address: { required: true, message: '请选择会议地址' },
  startTime: { required: true, message: '请选择会议开始时间' },
  endTime: [{ required: true, message: '请选择会议结束时间' }, { validator: () => !endsTooEarly(draft), message: '结束时间不能早于开始时间' }],
  speakerName: { required: true, message: '请选择主讲人' },
  popuManagerNum: { required: true, message: '请选择推广经理' },
  peopleNum: { required: true, message: '请选择参会客户' },
})

export function bodyOf({ speakerName: _name, selectedCustomer: _customers, checkedContent, ...form }: Draft): ConferenceForm {
  // Expects a complete draft: with no therapy chosen the list would hold one empty id.
  return { ...form, therapyConfigIds: [checkedContent] }
}
