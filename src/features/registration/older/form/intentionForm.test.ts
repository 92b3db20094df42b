/*
 * Follows stored attribute groups through documentsOf, formOf and bodyOf, to check which papers
 * each type of store needs and sends.
 */
import { expect, it } from 'vitest'
import { documentsOf } from '../records'
import { bodyOf, formOf, hasPapers } from './intentionForm'

/**
 * The values stand for picture, number and date in that order, and those left out are simply
 * missing from the group.
 */
const group = (GroupCode: string, ...values: string[]) => ({
  GroupCode, CustomerAttrDtos: values.map((AttrValue, at) => ({ AttrType: [3, 4, 1][at]!, AttrValue })),
})
const documents = documentsOf([
  group('StorePhoto', 'front.jpg'),
  group('OrganLincense', 'organ.jpg', 'PDY1', '2030-06-30 00:00:00'),
  group('OrganLincense', 'older.jpg'),
  group('BusinessLincense', '', '91', '2999-12-31 00:00:00'),
])
const formAs = (CustomerType: number) => formOf({ CustomerInfo: { Id: '1', Name: '康宁', AuditStatus: 3, CustomerType }, ...documents })
/**
 * bodyOf puts ten fixed fields before the papers, so a field added there must raise this number.
 */
const papersIn = (body: object) => Object.fromEntries(Object.entries(body).slice(10))

it('a clinic sends its practice licence, the first of its kind, and no business licence that lacks a picture', () => {
  const body = bodyOf(formAs(2), '139')
  expect(body).toMatchObject({ CustomerType: '2', Logo: 'front.jpg', HeadShot: 'front.jpg', ReceivingPhone: '139' })
  expect(papersIn(body)).toEqual({ MedicalEstablishmentPermit: 'organ.jpg', MedicalEstablishmentNo: 'PDY1', MedicalEstablishmentDate: '2030-06-30' })
  // The business licence without a picture does not count against a clinic, for which it is
  // optional.
  expect(hasPapers(formAs(2))).toBe(true)
})

it('any other type is a drugstore, which needs and sends both of its own', () => {
  const body = bodyOf(formAs(7), '139')
  expect(body.CustomerType).toBe('1')
  // With the endings No and Date removed, the three fields of a licence share one name.
  expect(Object.keys(papersIn(body)).map(name => name.replace(/No$|Date$/, '')))
    .toEqual([...Array(3).fill('BusinessLicense'), ...Array(3).fill('PharmaceuticalTrading')])
  expect(hasPapers(formAs(7))).toBe(false)
})
