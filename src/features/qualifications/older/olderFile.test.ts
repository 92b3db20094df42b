/*
 * Takes one set of older papers through fromOlder and back through toOlder, and checks what is
 * left of them for each kind of store.
 */
import { expect, it } from 'vitest'
import { chooseInBlock } from '../file/edits'
import { kinds } from '../file/kinds'
import { CertificateKind } from '../file/records'
import { fromOlder, olderOrder, OlderStoreKind, toOlder, type OlderFile } from './olderFile'

/**
 * Each number carries its kind, such as no2 for the drug licence, so a paper under the wrong name
 * would show.
 */
const papers: OlderFile = {
  StateCenter: { HasBusinessLincense: false, IsTwoInOne: false, IsLegalPerson: false, IsHasFood: true, HasGSP: true, HasSecondApparatus: true },
  ZzInfos: olderOrder.map(kind => ({ Name: kinds[kind].name, No: `no${kind}`, Time: '2030-01-01', ImgList: ['a.jpg'], Xtype: kind })),
  PersonZzInfo: { Name: '采购人员', PersonName: '王志明', IdCode: '1', ImgList: [{ Type: 3, Url: 'c.jpg' }] },
}

// The lists follow olderOrder, hence 7 before 5. The papers say false for HasBusinessLincense: a
// drugstore's stored entry turns it to true, while a clinic's own answer stands.
it.each([
  [OlderStoreKind.drugstore, [1, 2, 7, 5, 3], true],
  [OlderStoreKind.clinic, [1, 7, 4], false],
])('a store of kind %i is shown, and keeps, the papers %j', (kind, his, HasBusinessLincense) => {
  const file = fromOlder(papers, kind)
  const { ZzInfos, StateCenter, PersonZzInfo } = toOlder(file)
  expect(olderOrder.filter(xtype => kinds[xtype].shown(file))).toEqual(his)
  expect(ZzInfos.filter(({ No }) => No)).toEqual(papers.ZzInfos.filter(({ Xtype }) => his.includes(Xtype!)))
  expect(StateCenter).toMatchObject({ HasBusinessLincense, IsLegalPerson: false })
  expect(PersonZzInfo).toEqual(papers.PersonZzInfo)
})

it('tells of the food licence under both its names', () => {
  const file = fromOlder(papers, OlderStoreKind.clinic)
  chooseInBlock(file, CertificateKind.food, false)
  expect(toOlder(file).StateCenter).toMatchObject({ IsHasFood: false, HasFoodBusinessLicense: false })
})
