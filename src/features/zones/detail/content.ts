/*
 * Sorts the pictures, videos and attributes of zone goods into the groups that the detail page
 * shows. Both functions filter one flat list by place or by name, and a missing list gives empty
 * groups.
 */
import { medicalTypes, INSURANCE } from '@/features/goods/legacy/faces'
import { Enum_RotationPlotShowType } from '@/features/goods/records'
import type { ZoneGoodsDetail } from '../records'

const { Top, Details } = Enum_RotationPlotShowType

/** The carousel is led by the last entry with `SortNo` 1; others with that number are left out. */
export function mediaOf({ OutRotationPlotDtos }: ZoneGoodsDetail) {
  // An entry without a type, or with 0, belongs to the carousel.
  const at = (place: number) => (OutRotationPlotDtos ?? []).filter(({ Type }) => (Type || Top) === place)
  return {
    topImages: [...at(Top).filter(({ SortNo }) => SortNo === 1).slice(-1), ...at(Top).filter(({ SortNo }) => SortNo !== 1)],
    videos: at(Details).filter(({ IsVideo }) => IsVideo),
    detailsImages: at(Details).filter(({ IsVideo }) => !IsVideo),
  }
}

const baseNames = ['效期优于', '生产厂家', '批准文号', INSURANCE, '医保范围', '条形码', '产地']
const extendedNames = ['商品名称', '商品分类', '服用天数', '盒装数量', '关联商品', '关联理由', '功能主治', '用法用量', '用药嘱咐', '用药禁忌']
const insuranceNames: Record<string, string> = { 0: '非医保', ...medicalTypes }

/** In the order of the two tables. Names that neither has follow, each of them once. */
export function attributesOf({ OutAttributeDtos }: ZoneGoodsDetail) {
  const all = (OutAttributeDtos ?? []).map(({ AttributeName: name, AttributeValue }) => ({ name, value: AttributeValue ?? '' }))
  // Follows the order of `names` and keeps repeated rows of a listed name.
  const inOrder = (names: string[]) => names.flatMap(name => all.filter(row => row.name === name))
  // Compares the rows themselves, not their contents: of two rows named "贮藏" only the first is the
  // one found, so the second drops out.
  const others = all.filter(row => ![...baseNames, ...extendedNames].includes(row.name) && row === inOrder([row.name])[0])
  // `medicineType` keeps the raw value of the last insurance row. The base table puts it into
  // words, so "0" reads "非医保", and an unknown value reads as nothing.
  return {
    medicineType: inOrder([INSURANCE]).at(-1)?.value,
    baseAttribute: inOrder(baseNames).map(({ name, value }) => ({ label: name, val: name === INSURANCE ? (insuranceNames[value] ?? '') : value })),
    extendAttribute: [...inOrder(extendedNames), ...others].map(({ name, value }) => ({ propertyName: name, text: value })),
  }
}
