/*
 * Tests the registration form's rules as pure functions, from the checks and visible fields to the
 * record that is sent. The tests build on emptyStore, which presets what follows from the kind of
 * store, and lay a few entries over it. Kinds appear as bare numbers: 8 and 16 take the drugstore
 * path, 1, 2, 4 and 32 the clinic path.
 */
import { describe, expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { changeBy, deviceScopes, foodScopes, questions, scopesText } from './questions'
import { offersNext, storeChecks, validateMedicalNo } from './storeChecks'
import { fieldsOf } from './storeFields'
import { emptyStore, registrationOf, withoutArea, type StoreFormInfo, type StoreSetting } from './storeForm'

const area = { id: '7', province: '江苏省', city: '徐州市', county: '鼓楼区' }
const position = { address: '中山北路18号', longitude: 117.19, latitude: 34.29 }
const scopes = [{ valueId: 1, scopesName: '甲' }, { valueId: 2, scopesName: '乙' }]
/**
 * The entries come last, so they win over the presets, such as the business nature that some
 * clinic kinds start with.
 */
const store = (type: number, entries: Partial<StoreFormInfo> = {}) => ({ ...emptyStore(type), ...entries })

describe('the checks', () => {
  /** Mends one thing after the other, and tells what was complained of on the way. */
  function complaintsOf(info: StoreFormInfo, ...mends: Partial<StoreFormInfo & StoreSetting>[]) {
    // One object serves as both form and setting. Each mend is assigned onto it and stays, so
    // later complaints build on earlier mends; copying first leaves the caller's info as it was.
    const entered = { ...info, franchiseNature: null }
    // The leading {} checks the store before anything is mended, so n mends give n + 1 complaints.
    return [{}, ...mends].map(mend => complaintOf(storeChecks(Object.assign(entered, mend), entered, [256])))
  }

  it('come in their order for a chain drugstore', () => {
    // A mend can bring back an earlier complaint or raise a new one. 大药房 has three characters, one
    // too few, and 新大药房 just enough. 辽A1 fails because only 256, the kind with letter A, is
    // blocked, so 辽C1 passes. An empty deviceScopes counts as answered.
    const complaints = complaintsOf(
      store(16, { customerSecondApparatusType: 2, secondApparatusNo: '辽29088', customerName: '大药房' }),
      { secondApparatusNo: '', customerSecondApparatusType: undefined }, { customerName: '新大药房' }, { isHasChineseMedicineDrink: false },
      { receivingAddress: '18号' }, { franchiseNature: 2 }, { businessLicenseNo: '91' }, { businessLicenseUrls: ['a'] },
      { customerSecondApparatusType: 2, secondApparatusNo: '辽备1' }, { deviceScopes: [] }, { isHasFood: true },
      { pharmaceuticalTradingNo: '辽A1' }, { pharmaceuticalTradingNo: '辽C1' }, { pharmaceuticalTradingUrls: ['b'] },
      { foodBusinessLincenseNo: 'JY1' }, { receivingArea: area }, { position },
    )
    // 定位失败 comes twice because the area alone isn't enough: the last check wants the coordinates
    // as well.
    expect(complaints).toEqual([
      '二类医疗器械备案凭证号有误，请检查', '客户名称有误，请检查', '请选择是否有中医诊疗科目', '收货地址不能为空', '请选择连锁性质', '营业执照号不能为空',
      '请上传营业执照证件', '请选择二类医疗器械', '请选择二类器械经营范围', '请选择是否经营食品', '请填写药品经营许可证', '【药品批发类客户】暂不允许注册',
      '请上传药品经营许可证件照', '请填写食品经营证号', '定位失败', '定位失败', undefined,
    ])
  })

  it('ask a non-profit clinic for its own licence first, and never for a business licence', () => {
    // Type 2 is non-profit from the start, through emptyStore, so the business licence checks pass
    // while its number and pictures are still empty. The position is given before the area here,
    // and the last check still fails until both are there.
    const complaints = complaintsOf(
      store(2),
      { medicalEstablishmentNo: 'PDY1' }, { medicalEstablishmentUrls: ['a'] },
      { customerName: '村卫生室', isHasChineseMedicineDrink: true, receivingAddress: '18号', isHasFood: false, position }, { receivingArea: area },
    )
    expect(complaints).toEqual(['请填写医疗机构许可证证号', '请上传医疗机构许可证件照', '客户名称有误，请检查', '定位失败', undefined])
  })
})

// The letter counts only at the start or after a single Chinese character, in either case. Two
// such characters or a digit before it mean no match, and in 浙DA1 the D decides, not the A.
it.each([
  ['辽C123', [16, 64], '【药品连锁药店类客户】暂不允许注册'],
  ['c', [16], '【药品连锁药店类客户】暂不允许注册'],
  ['浙DA1', [256, 8], '【药品单体药店类客户】暂不允许注册'],
  ['B1', [128], '【药品连锁总部类客户】暂不允许注册'],
  ['辽辽C123', [16], undefined],
  ['1C123', [16, 64], undefined],
  ['辽C123', [8, 128, 256], undefined],
])('the licence %s, with %j blocked: %s', (number, blocked, tip) => {
  expect(validateMedicalNo(number, blocked)).toBe(tip)
})

// For a clinic the receiving address decides; for a drugstore it plays no part, and the device
// answer does. With a certificate held, chosen scopes still need its number, but an empty scope
// list is enough.
it.each<[number, Partial<StoreFormInfo>, boolean]>([
  [0, {}, false],
  [1, {}, false],
  [1, { receivingAddress: '18号' }, true],
  [8, { receivingAddress: '18号' }, false],
  [8, { customerSecondApparatusType: 1 }, true],
  [8, { customerSecondApparatusType: 3 }, true],
  [8, { customerSecondApparatusType: 2, deviceScopes: scopes }, false],
  [8, { customerSecondApparatusType: 2, deviceScopes: [] }, true],
  [8, { customerSecondApparatusType: 2, secondApparatusNo: '1' }, true],
])('type %i with %j offers the next step: %s', (type, entries, isOffered) => {
  expect(offersNext(store(type, entries))).toBe(isOffered)
})

// Type 1 has no nature yet, so its name field waits for that answer. An unanswered food question
// shows the licence number to a clinic but hides it from a drugstore.
it.each<[number, Partial<StoreFormInfo>, shown: string[], hidden: string[]]>([
  [1, {}, ['businessNature', 'isHasFood', 'foodBusinessLincenseNo'], ['customerName', 'isHasChineseMedicineDrink']],
  [4, { isHasFood: false }, ['medicalEstablishmentUrls'], ['businessNature', 'businessLicenseNo', 'foodBusinessLincenseNo']],
  [32, {}, ['businessLicenseUrls', 'medicalEstablishmentNo'], ['businessNature', 'foodScopes']],
  [8, {}, ['pharmaceuticalTradingNo'], ['customerAlias', 'foodBusinessLincenseNo', 'secondApparatusNo']],
  [16, { isHasFood: true, customerSecondApparatusType: 2 }, ['customerAlias', 'foodScopes', 'foodBusinessLincenseNo', 'deviceScopes'], []],
])('type %i with %j shows %j and not %j', (type, entries, shown, hidden) => {
  const fields = fieldsOf(store(type, entries)).map(({ field }) => field as string)
  // The filter keeps the order of the expectation, so this proves which fields are there, not
  // their order on the form.
  expect([...shown, ...hidden].filter(field => fields.includes(field))).toEqual(shown)
})

it('another answer empties what hung on the last one, and the same answer nothing', () => {
  const info = store(8, { customerSecondApparatusType: 2, secondApparatusNo: '备1' })
  expect(changeBy(info, questions.devices, 2)).toEqual({})
  // The strict comparison also demands the key whose value is undefined. Without that key, merging
  // the change into the record would leave the old scopes standing.
  expect(changeBy(info, questions.devices, 1)).toStrictEqual({ customerSecondApparatusType: 1, deviceScopes: undefined, secondApparatusNo: '' })
})

it('writes scopes and the detail of an address', () => {
  // Food scopes end in a separator and device scopes don't. An empty list is an answer with a text
  // of its own; an absent one gives ''.
  expect([scopesText(foodScopes, scopes), scopesText(deviceScopes, scopes), scopesText(foodScopes, []), scopesText(foodScopes)])
    .toEqual(['甲、乙、', '甲,乙', '以上都没有', ''])
  // City, county and province are cut out in turn: 江苏省鼓楼区中山北路, then 江苏省中山北路, then 中山北路.
  expect(withoutArea('江苏省徐州市鼓楼区中山北路', area)).toBe('中山北路')
})

it('sends each kind its own fields, and no food licence of a store that sells none', () => {
  const food = { foodScopes: scopes, foodBusinessLincenseNo: 'JY1' }
  // The JSON round trip drops keys whose value is undefined, so the assertions see what a JSON
  // body would carry.
  const sent = (info: StoreFormInfo) => JSON.parse(JSON.stringify(registrationOf(info, { franchiseNature: null, position })))
  const clinic = sent(store(2, { ...food, isHasFood: false, receivingArea: area }))
  expect(clinic).toMatchObject({ businessNature: 2, areaId: '7', receivingAreaId: '7', foodBusinessLincense: '', foodBusinessLincenseNo: '' })
  // The url keys are missing because no pictures were entered, the alias and apparatus keys
  // because a clinic never sends them.
  expect(Object.keys(clinic).filter(name => /alias|apparatus|urls/i.test(name))).toEqual([])
  const drugstore = sent(store(8, { ...food, isHasFood: true, deviceScopes: scopes }))
  // No nature is preset for a drugstore, so registrationOf falls back to profit, which is 1.
  expect(drugstore).toMatchObject({ businessNature: 1, secondApparatusScopeList: [1, 2], foodBusinessLincense: [1, 2] })
  expect(drugstore).not.toHaveProperty('medicalEstablishmentNo')
})
