/*
 * Checks how a draft takes in a stored meeting, how it changes with a pick, and what goes back to
 * be saved. The picks start from `stored`, a complete meeting from 14:00 to 16:00 with three
 * customers and two managers, so an expected outcome names just the fields that the pick changes.
 */
import { expect, test } from 'vitest'
import { brokenRule } from '@/kit/form/checks'
import type { AcademicConference } from '../records'
import { bodyOf, emptyDraft, isComplete, rulesOf, withPick, withStored, type Draft, type Picked } from './draft'

const customer = (customerId: string) => ({ customerId, customerName: customerId, enable: true })
/**
 * `version` is a field that the form's types don't declare; with it the test shows that such
 * fields survive the way through the draft.
 */
const meeting = {
  id: 'm', state: 1, academicConferenceName: '秋季研讨会', address: '文三路1号', city: '杭州市', longitude: 120, latitude: 30,
  startTime: '2030-05-20 14:00:00', endTime: '2030-05-20 16:00:00', digestionManagerId: 'd', digestionManagerName: '孙丽华',
  therapyConfigs: [{ id: 't', name: '贴敷' }], salesmanIds: ['me', 'a'], customerIds: ['1', '2', '3'], version: 7,
} as AcademicConference
const stored = withStored(emptyDraft(), meeting, ['1', '2', '3'].map(customer))
/**
 * `customerIds` isn't among the cleared fields: the empty `peopleNum` is what marks the customers
 * as still to be chosen.
 */
const noCustomers = { selectedCustomer: [], peopleNum: '' }
const nobody = { ...noCustomers, salesmanIds: [], popuManagerNum: '' }

// A string as outcome is the refusal, an object is laid over `stored`. A start equal to the end is
// accepted, and picking the same time again still clears managers and customers.
test.each<[string, Picked, Partial<Draft> | string]>([
  ['an end before the start', { field: 'endTime', time: '2030-05-20 13:59:00' }, '开始时间不能晚于结束时间！'],
  ['a start after the end', { field: 'startTime', time: '2030-05-20 16:01:00' }, '开始时间不能晚于结束时间！'],
  ['a start at the end', { field: 'startTime', time: '2030-05-20 16:00:00' }, { ...nobody, startTime: '2030-05-20 16:00:00' }],
  ['the same time again', { field: 'endTime', time: '2030-05-20 16:00:00' }, nobody],
  ['managers', { managers: ['me'] }, { ...noCustomers, salesmanIds: ['me'], popuManagerNum: '1 人' }],
  ['customers', { customers: [customer('9')] }, { selectedCustomer: [customer('9')], customerIds: ['9'], peopleNum: '1 人' }],
  ['a speaker', { speaker: { salesmanId: 'e', digestionName: '高志远' } }, { digestionManagerId: 'e', speakerName: '高志远' }],
  ['a place', { place: { address: '天府大道', city: '成都市', lat: 31, lon: 104 } }, { address: '天府大道', city: '成都市', latitude: 31, longitude: 104 }],
])('picking %s', (_, picked, outcome) => {
  expect(withPick(stored, picked)).toEqual(typeof outcome === 'string' ? outcome : { ...stored, ...outcome })
})

test('a stored meeting goes back with all its fields, and nothing of the editor', () => {
  expect(bodyOf(stored)).toEqual({ ...meeting, therapyConfigIds: ['t'], peopleNum: '3人', popuManagerNum: '2人' })
})

// A null customer or manager list ends as an empty count text, and missing therapies as an empty
// `checkedContent`; either leaves the draft incomplete.
test.each<[Partial<AcademicConference>, boolean]>([
  [{}, true], [{ customerIds: null }, false], [{ salesmanIds: null }, false], [{ therapyConfigs: null }, false], [{ digestionManagerId: null }, false],
])('with %j a stored meeting is complete: %s', (change, complete) => {
  expect(isComplete(withStored(emptyDraft(), { ...meeting, ...change }, []))).toBe(complete)
})

test('a stored name of more than ten characters is refused', () => {
  expect(brokenRule('一二三四五六七八九十多', rulesOf(stored).academicConferenceName)?.message).toBe('会议名称最多10个字')
})
