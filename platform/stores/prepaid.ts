/*
 * Keeps salesmen's prepaid money as a list of movements instead of a stored balance. A change is
 * put at the front by move, and balanceOf adds up the list anew at each call. A top-up is a bill
 * first and reaches the list only when its payment settles it. The seeds use the same functions
 * and run from the oldest to the newest, since the list's order comes from the calls and not from
 * createTime.
 */
import Big from 'big.js'
import { longId, records } from '../records'
import { daysAgo, now } from '../times'
import { addBill, PayType, type Bill, type BillTerms } from './bills'
import { salesmanNamed } from './salesmen'

/** By their `type`, from 1. */
export const movementNames = [
  '充值-本金', '充值-返还', '下单-本金', '下单-返还', '退款-取消订单-本金', '退款-取消订单-返还', '退款-后台退款-本金', '退款-后台退款-返还',
  '下账-后台操作-本金', '下账-后台操作-返还', '下账-申请退款-本金',
] as const
type MovementName = (typeof movementNames)[number]

interface Movement {
  salesmanId: string
  typeName: MovementName
  /** Without a sign: the name says which way it goes. */
  amount: number
  createTime: string
  payTypeName?: string
  salesmanAccountAmountOrderNo?: string
  orderNo?: string
}

/** The bank to which every salesman's refunds go. */
export const refundBank = { bankName: '中国工商银行', openBankName: '中国工商银行杭州文三路支行', openBankNum: '102331002264' }

/**
 * The rebate grows from 2 % to 4 %: 20 on 1,000, 150 on 5,000, 400 on 10,000. Nothing here applies
 * these rules; addTopUp takes the rebate as it is passed.
 */
export const rechargeRules = [[1_000, 20], [5_000, 150], [10_000, 400]].map(([rechargeAmount = 0, returnAmount = 0], place) =>
  ({ id: longId(41, place + 1), rechargeAmount, returnAmount }))

/** All that has gone into the prepaid accounts and out of them, the newest first. A balance is the sum of these. */
export const movements = records((): Movement[] => [])
export const topUps = records((): { salesmanId: string; bill: Bill }[] => [])

/**
 * The particulars come last, so a seed can replace the current time with its own.
 */
export function move(salesmanId: string, typeName: MovementName, amount: number, particulars?: Partial<Movement>) {
  movements.current.unshift({ salesmanId, typeName, amount, createTime: now(), ...particulars })
}

/**
 * Without a part it counts principal and rebate together, as every name ends with the empty
 * string. Names that begin with 下单 or 下账 are subtracted, all others added. Big keeps sums of
 * amounts such as 480.77 and 19.23 exact.
 */
export const balanceOf = (salesmanId: string, part: '本金' | '返还' | '' = '') =>
  movements.current
    .filter(movement => movement.salesmanId === salesmanId && movement.typeName.endsWith(part))
    .reduce((sum, { typeName, amount }) => (/^下[单账]/.test(typeName) ? sum.minus(amount) : sum.plus(amount)), new Big(0))
    .toNumber()

/** A bill that, once it is paid, adds principal and rebate. */
export function addTopUp(salesmanId: string, amount: number, rebate = 0, terms?: Partial<BillTerms>): Bill {
  // Counted from the length of the list, so ids stay unique only while no top-up is removed.
  const id = longId(99, topUps.current.length + 1)
  const bill = addBill({
    payType: PayType.topUp,
    id,
    amount,
    // A part payment adds nothing. The settling one brings in the whole amount of the bill, not
    // just its own share, and gives its way of paying to the entry.
    onPayment({ paidBy }, isSettled) {
      if (!isSettled) return
      move(salesmanId, '充值-本金', amount, { payTypeName: ['微信', '支付宝', '银行转账'][paidBy - 1], salesmanAccountAmountOrderNo: `CZ${id.slice(-10)}` })
      if (rebate) move(salesmanId, '充值-返还', rebate)
    },
    ...terms,
  })
  topUps.current.push({ salesmanId, bill })
  return bill
}

records(() => {
  const paidIn = (name: string, amount: number, number: number) =>
    move(salesmanNamed(name).id, '充值-本金', amount, { createTime: daysAgo(60), payTypeName: '微信', salesmanAccountAmountOrderNo: `CZ900000000${number}` })
  paidIn('李晓梅', 10_000, 1)
  paidIn('王建国', 800, 2)
  paidIn('钱志强', 300, 3)

  const { id } = salesmanNamed('李晓梅')
  move(id, '充值-返还', 400, { createTime: daysAgo(60) })
  // Orders and their refunds split 25 to 1, like the 10,000 and 400 paid in: 500 becomes 480.77
  // and 19.23.
  const since: Partial<Record<MovementName, number>>[] = [
    { '下单-本金': 480.77, '下单-返还': 19.23 }, { '退款-取消订单-本金': 480.77, '退款-取消订单-返还': 19.23 }, { '下单-本金': 1_250, '下单-返还': 50 },
    { '退款-后台退款-本金': 125, '退款-后台退款-返还': 5 }, { '下账-后台操作-本金': 100, '下账-后台操作-返还': 4 }, { '下账-申请退款-本金': 500 },
  ]
  // Goes through the six steps twice, from 50 days ago to 6 days ago. That leaves 10,000 - 2 ×
  // 1,725 = 6,550 of principal and 400 - 2 × 49 = 302 of rebate, before the top-up below.
  for (const [place, parts] of [...since, ...since].entries()) {
    const createTime = daysAgo(50 - place * 4)
    for (const [name, amount] of Object.entries(parts) as [MovementName, number][]) {
      move(id, name, amount, { createTime, orderNo: name.startsWith('下账') ? undefined : `DD${createTime.slice(0, 10).replaceAll('-', '')}900001` })
    }
  }
  addTopUp(id, 30_000, 0, { instalments: [20_000, 10_000] })
})
