import { filled } from '@/core/values/filled'
import type { GroupVarietyRow } from '../records'

export const varietyOf = (row: GroupVarietyRow) => ({
  id: row.commodityId || row.productId || row.ProductId || '',
  name: row.commodityName || row.productName || row.ProductName,
  picture: row.icon || row.logo || row.Logo,
  specifications: row.specifications || row.specification || row.Specification,
  expiry: row.expiryDate || row.validity || row.Validity,
  price: row.price ?? row.originalPrice ?? row.PriceLimit,
})

export function stockLabelOf({ isPutaway, isValid, isSoldOut, isOutBusinessScope }: GroupVarietyRow) {
  if (!isPutaway) return '补货中'
  if (!isValid) return '停止销售'
  if (isSoldOut) return '补货中'
  return isOutBusinessScope ? '超出经营范围' : undefined
}

/** The older view blames the area for both. */
export function purchaseNoteOf(row: GroupVarietyRow, isOlder = false) {
  const isCustomer = row.isCustomer ?? row.IsCustomer
  if (isCustomer && !isOlder) return '该客户不支持购买'
  return isCustomer || (row.isArea ?? row.IsArea) ? '该区域不支持购买' : undefined
}

/** Those who share a variety, each with the days until his right is released. */
export const holdersOf = ({ controlCustomers, ControlCustomerList }: GroupVarietyRow) =>
  controlCustomers?.map(one => ({ id: one.customerId ?? '', name: one.customerName, days: Math.max(0, (one.day ?? 0) - (one.bufferPeriod ?? 0)) })) ??
  ControlCustomerList?.map(one => ({ id: one.ControlCustomerId ?? '', name: one.ControlCustomerName, days: one.Day ?? 0 })) ??
  []

const OLDER_WARNING_DAYS = 14

/** How long a member still holds a variety. The server's entries have no id: he is found by his name, and the last one counts. */
export function countdownOf(row: GroupVarietyRow, name: string, isOlder = false) {
  const entries: GroupVarietyRow['controlCustomerList'] =
    row.controlCustomerList ?? row.ControlCustomerList?.map(one => ({ controlCustomerName: one.ControlCustomerName, day: one.Day, type: one.Type }))
  const own = entries?.filter(({ controlCustomerName }) => controlCustomerName === name) ?? []
  const { day, type } = own.at(-1) ?? {}
  const isNear = !entries || own.some(one => one.type || (one.day ?? Infinity) <= (one.expirationCountdown ?? 0))
  return {
    text: type ? filled`已过释放期，${day}天后将失去专销权` : filled`剩余释放时间：${day}天`,
    isUrgent: isOlder ? !(type && (day ?? 0) > OLDER_WARNING_DAYS) : isNear,
  }
}
