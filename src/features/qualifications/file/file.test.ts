/*
 * Follows a file through its life: `washData` makes it from the server's answer, the edits change
 * it, the checks judge it and `bodyOf` turns it into a submission. `fileOf` gives complete data
 * unless told otherwise, so a case spoils just the part that it is about. Certificates appear by
 * number: 1 business, 2 drug, 3 second apparatus, 4 institution, 5 GSP, 6 apparatus, 7 food, 8 to
 * 12 the company papers.
 */
import { describe, expect, it } from 'vitest'
import { BusinessNature } from '@/core/values/businessNature'
import { bodyOf } from './body'
import { faultOf, isComplete, isPurchaserComplete } from './checks'
import { chooseInBlock, chooseNature, choosePurchaser, chooseType, requireLicences } from './edits'
import { allKinds, kinds } from './kinds'
import { CertificateKind, type BasicInformation, type CustomerFile, type StateCenter, type StoredCertificates } from './records'
import { emptyEntry, washData } from './stored'

const { business, drug, gsp, food } = CertificateKind
const { profit, nonProfit } = BusinessNature
type Flags = StoredCertificates['stateCenter']

/** The server holds a complete entry of every kind. */
const everything = (flags: Flags = {}): StoredCertificates => ({
  zzInfos: allKinds.map(kind => ({ name: kinds[kind].name, no: `no${kind}`, time: '2030-01-01 00:00:00', imgList: [`${kind}.jpg`] })),
  personZzInfo: {
    name: '采购人员', personName: '王志明', idCode: '330106850312001', isLegalPerson: true, imgList: [3, 2, 1].map(type => ({ type, url: `p${type}` })),
  },
  stateCenter: { isTwoInOne: false, hasGSP: true, isHasFood: true, hasSecondApparatus: true, hasApparatus: true, hasBusinessLincense: true, ...flags },
})

/**
 * `info` and `flags` override the complete defaults. `requireLicences` has to follow the washing,
 * since it sets flags on the washed file.
 */
function fileOf(customerType: number, info: BasicInformation = {}, flags: Flags = {}) {
  const file = washData({ customerType, businessNature: profit, franchiseNature: 1, ...info }, everything(flags))
  requireLicences(file)
  return file
}

/**
 * Pictures alone decide here: an entry with only a number counts as unfilled.
 */
const filled = (file: CustomerFile) => allKinds.filter(kind => file.zzInfos[kind].imgList.length)
const shown = (file: CustomerFile) => allKinds.filter(kind => kinds[kind].shown(file))
const sent = (file: CustomerFile) => bodyOf('82', file).zzInfos.map(({ xtype }) => xtype)

// The sent lists are in the server's order, so type 8 ends with 7, 3. The new customer of type 16
// has no GSP certificate loaded, but is shown its block and sends it. For type 4 the text 'null'
// still lets the business licence be sent, while null for food keeps 7 out.
it.each<[number, BasicInformation, Flags, loaded: number[], shown: number[], sent: number[]]>([
  [1, {}, {}, [1, 4, 7], [1, 4, 7], [1, 7, 4]],
  [1, { businessNature: nonProfit }, {}, [4, 7], [4, 7], [7, 4]],
  [2, { businessNature: nonProfit }, { hasBusinessLincense: false }, [1, 4, 7], [1, 4, 7], [7, 4]],
  [4, { businessNature: nonProfit }, { hasBusinessLincense: 'null', isHasFood: null }, [1, 4, 7], [1, 4, 7], [1, 4]],
  [8, {}, {}, [1, 2, 3, 5, 7], [1, 2, 3, 5, 7], [1, 2, 5, 7, 3]],
  [8, {}, { isTwoInOne: true, hasSecondApparatus: null }, [1, 2, 3, 7], [1, 2, 3, 7], [1, 2, 7]],
  [16, { isNewCustomerBySubmitAudit: true }, {}, [1, 2, 3, 7], [1, 2, 3, 5, 7], [1, 2, 5, 7, 3]],
  [64, {}, {}, [1, 4, 7], [1, 4, 7], [1, 4, 7]],
  [256, {}, {}, [1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12], [1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12], [1, 2, 5, 3, 6, 7, 8, 9, 10, 11, 12]],
])('type %i with %j and %j loads %j, shows %j and sends %j', (type, info, flags, ...expected) => {
  const file = fileOf(type, info, flags)
  expect([filled(file), shown(file), sent(file)]).toEqual(expected)
})

describe('a stored file', () => {
  // A company is taken to have a paper that it gave no answer for, whether the flag is null or
  // absent. `hasGSP` becomes false for both types, and `isLegalPerson` stays null, so that
  // question is still open.
  it.each([[256, true], [8, false]])('of type %i takes an unanswered company paper as %s', (customerType, has) => {
    const { stateCenter } = washData({ customerType }, { stateCenter: { hasApparatus: null, hasGSP: null } })
    expect(stateCenter).toMatchObject({ hasApparatus: has, isHasSealImpressionFiling: has, hasGSP: false, isLegalPerson: null })
  })

  it('has no validity where the server never set one, and the id of its area', () => {
    // The date in year 1 counts as no validity and leaves an entry equal to an empty one. The id
    // within `area` wins over `areaId`.
    const file = washData({ customerType: 8, area: { id: '7' }, areaId: '1' }, { stateCenter: {}, zzInfos: [{ name: '营业执照', time: '0001-01-01 00:00:00' }] })
    expect([file.zzInfos[business], file.info.areaId]).toEqual([emptyEntry(business), '7'])
  })

  it('of a public hospital without one has a place for the business licence that is asked of it', () => {
    const file = washData({ customerType: 64, businessNature: nonProfit }, { stateCenter: {} })
    // The business licence is optional in `kinds`, so its pictures are wanted only while its flag
    // is true, which this call sees to for a hospital.
    requireLicences(file)
    expect(isComplete(business, file)).toBe(false)
  })
})

describe('a choice', () => {
  it('of another type begins all papers anew, but for the purchaser’s name and number', () => {
    const file = fileOf(8)
    // Choosing the same type again must return early, before anything is emptied.
    chooseType(file, 8)
    expect(filled(file)).not.toEqual([])
    chooseType(file, 2)
    // Type 2 is a health station, so its nature turns non-profit; its business block is still
    // shown, though the flag is now false.
    expect([filled(file), shown(file), file.info.businessNature]).toEqual([[], [1, 4, 7], nonProfit])
    expect(file.personZzInfo).toMatchObject({ personName: '王志明', idCode: '330106850312001', imgList: [] })
    expect(file.stateCenter).toMatchObject({ hasBusinessLincense: false, hasMedicinalLincense: false, isTwoInOne: true })
  })

  it('of nature touches the business licence alone, and brings the stored one back', () => {
    const file = fileOf(1, { businessNature: nonProfit })
    // A value unlike the stored one reveals whether the food entry was left alone.
    file.zzInfos[food].no = 'typed'
    chooseNature(file, profit, everything())
    expect([file.zzInfos[business].no, file.zzInfos[food].no]).toEqual(['no1', 'typed'])
    chooseNature(file, nonProfit, everything())
    expect([filled(file), file.stateCenter.hasBusinessLincense]).toEqual([[4, 7], false])
  })

  it.each([
    [drug, true, [1, 3, 7], ''],
    [drug, false, [1, 3, 5, 7], '2030-01-01 00:00:00'],
    [gsp, true, [1, 2, 3, 7], '2999-12-31'],
    [gsp, false, [1, 2, 3, 7], ''],
  ])('in block %i of %s leaves %j, and the GSP certificate valid until "%s"', (kind, value, left, time) => {
    const file = fileOf(8)
    // Answering true for the drug licence empties the GSP entry too; false keeps it, and `||=`
    // spares its date. A GSP entry emptied by its own choice gets the long-term date only when the
    // answer is true.
    chooseInBlock(file, kind, value)
    expect([filled(file), file.zzInfos[gsp].time]).toEqual([left, time])
  })

  it.each([[true, false], [null, true]])('of a delegate, where it was %s before, keeps what was entered: %s', (before, isKept) => {
    const file = fileOf(8)
    // `everything` answers true, so the earlier choice is set by hand. Three pictures are stored,
    // so a delegate is complete unless they were wiped.
    file.stateCenter.isLegalPerson = before
    choosePurchaser(file, false)
    expect(isPurchaserComplete(file)).toBe(isKept)
  })
})

describe('the checks', () => {
  // No case here uses type 0, so each changed file differs from this one and gets past the check
  // for a change.
  const loaded = fileOf(0)
  const faultIn = (file: CustomerFile, isAuthed = false) => faultOf(file, { loaded, isAuthed })

  it('ask for a change first', () => {
    expect(faultOf(fileOf(8), { loaded: fileOf(8), isAuthed: false })).toBe('请修改信息后提交')
  })

  it('name the papers of a wholesaler in their order', () => {
    const file = fileOf(256)
    const complete = { ...file.zzInfos }
    for (const kind of allKinds) file.zzInfos[kind] = emptyEntry(kind)
    // Each round notes the first fault, then restores that certificate to uncover the next. Kind 4
    // is absent because a company isn't asked for it.
    const faults = [1, 5, 3, 6, 2, 7, 8, 9, 10, 11, 12].map((kind: CertificateKind) => {
      const fault = faultIn(file)
      file.zzInfos[kind] = complete[kind]
      return fault
    })
    expect(faults.join().replaceAll('请上传', '')).toBe(
      '营业执照照片,GSP证书照片,第二类医疗器械经营备案凭证照片,医疗器械经营许可证照片,药品经营许可证照片,食品经营许可证照片,' +
        '企业年度报告,采购委托书,质量体系调查表,开票信息或开户许可证,印章印模备案',
    )
    expect(faultIn(file)).toBeUndefined()
  })

  const withId = (idCode: string) => (file: CustomerFile) => (file.personZzInfo.idCode = idCode)
  const flagged = (flags: Partial<StateCenter>) => (file: CustomerFile) => Object.assign(file.stateCenter, flags)

  // With number and validity both gone, the number is named first. An id of 18 places may end in a
  // small x, while a final Y or a length of 16 fails; the default with 15 digits passes.
  it.each<[string | undefined, number, (file: CustomerFile) => unknown]>([
    ['请选择是否有营业执照', 2, flagged({ hasBusinessLincense: null })],
    ['请选择采购人员是否法人或负责人', 8, flagged({ isLegalPerson: null })],
    ['请选择经营性质', 1, file => (file.info.businessNature = null)],
    ['请选择连锁性质', 16, file => (file.info.franchiseNature = null)],
    ['请填写营业执照编号', 8, file => Object.assign(file.zzInfos[1], { no: '', time: '' })],
    ['请填写医疗机构执业许可证有效期', 1, file => (file.zzInfos[4].time = '')],
    ['请上传GSP证书证明', 8, file => chooseInBlock(file, gsp, false)],
    [undefined, 8, file => chooseInBlock(file, food, false)],
    ['请填写采购委托书有效期', 128, file => (file.zzInfos[9].time = '')],
    ['请上传完整的采购人员信息', 8, file => file.personZzInfo.imgList.pop()],
    ['请上传完整的采购人员信息', 8, file => [flagged({ isLegalPerson: false })(file), (file.personZzInfo.imgList[0]!.url = '')]],
    ['请填写采购人员姓名', 8, file => (file.personZzInfo.personName = '')],
    [undefined, 8, withId('33010619850312001x')],
    ['请填写正确的采购人员身份证号', 8, withId('33010619850312001Y')],
    ['请填写正确的采购人员身份证号', 8, withId('3301061985031200')],
  ])('say "%s" to type %i (%#)', (fault, type, change) => {
    const file = fileOf(type)
    change(file)
    expect(faultIn(file)).toBe(fault)
  })

  // The same file is at fault in the table above, where `isAuthed` is false.
  it('ask a passed chain store for no nature that it could not enter', () => {
    expect(faultIn(fileOf(16, { franchiseNature: null }), true)).toBeUndefined()
  })
})

it('sends a legal person’s two pictures in their order, answered flags, and a franchise nature for chain stores alone', () => {
  // `bodyOf` passes on each flag that it finds, so the extra one given here has to be dropped by
  // `washData`.
  const file = fileOf(16, { accountName: '139' }, { customerSecondApparatusType: 2 })
  Object.assign(file.stateCenter, { isTwoInOne: null, hasGSP: null })
  // The copy is deep, so that a change within a nested entry would show too.
  const before = structuredClone(file)
  const body = bodyOf('82', file)
  expect(body).toMatchObject({ customerId: '82', phone: '139', receivingAreaId: '', businessNatureTxt: '营利性', franchiseNature: 1 })
  // Stored as types 3, 2, 1, the pictures are found by type and numbered by place; the third is
  // left out for a legal person.
  expect(body.personZzInfo).toMatchObject({ isLegalPerson: true, imgList: [{ type: 1, url: 'p1' }, { type: 2, url: 'p2' }] })
  expect(body.stateCenter).toMatchObject({ isTwoInOne: true, hasGSP: false, ishasOrganLincense: false })
  expect(body.stateCenter).not.toHaveProperty('customerSecondApparatusType')
  expect(file).toEqual(before)
  expect(bodyOf('82', fileOf(8))).not.toHaveProperty('franchiseNature')
})
