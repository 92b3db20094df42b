/*
 * Turns a movement of the account into the text shown for it. The category table decides the
 * direction and which reference lines appear; the amount's own sign can also make a movement
 * outgoing.
 */
import { present } from '@/core/values/present'
import type { Movement } from './records'

type Reference = 'topUp' | 'order'

export const categories: { value: number; text: string; isOut?: true; names?: Reference }[] = [
  { value: 1, text: '充值-本金', names: 'topUp' },
  { value: 2, text: '充值-返还' },
  { value: 3, text: '下单-本金', isOut: true, names: 'order' },
  { value: 4, text: '下单-返还', isOut: true, names: 'order' },
  { value: 5, text: '退款-取消订单-本金', names: 'order' },
  { value: 6, text: '退款-取消订单-返还', names: 'order' },
  { value: 7, text: '退款-后台退款-本金', names: 'order' },
  { value: 8, text: '退款-后台退款-返还', names: 'order' },
  { value: 9, text: '下账-后台操作-本金', isOut: true },
  { value: 10, text: '下账-后台操作-返还', isOut: true },
  { value: 11, text: '下账-申请退款-本金', isOut: true },
]

/**
 * Undefined for a type outside the table. Such a movement counts as incoming unless its amount is
 * negative, and shows only its time.
 */
const categoryOf = ({ type }: Movement) => categories.find(({ value }) => value === type)

export const isOutgoing = (movement: Movement) => !!categoryOf(movement)?.isOut || Number(movement.amount) < 0

/**
 * The amount's own sign is cut off before the new one is set, so -20 in category 3 reads "-¥20"
 * with one minus. A string keeps its zeros: "20.50" stays "20.50".
 */
export const signedAmount = (movement: Movement) => `${isOutgoing(movement) ? '-' : '+'}¥${String(movement.amount ?? 0).replace(/^[-+]/, '')}`

export function linesOf(movement: Movement) {
  const names = categoryOf(movement)?.names
  return present<[string, string | null | undefined]>(
    ['动账时间：', movement.createTime],
    names === 'topUp' && ['支付方式：', movement.payTypeName],
    names === 'topUp' && ['充值单编号：', movement.salesmanAccountAmountOrderNo],
    names === 'order' && ['订单编号：', movement.orderNo],
  )
}
