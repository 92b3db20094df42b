/*
 * Holds what has been entered in the claim wizard and turns it into the body of the request. A
 * draft starts blank or from an earlier claim, and each step works on its own slice. The checks
 * list a step's gaps in the order in which they are to be complained of, and `bodyOf` flattens the
 * slices at the end. Whether the order was paid by bank transfer is not entered but written in by
 * `useBankTransfer`, so it can still be undefined when the evidence is checked.
 */
import type { Check } from '@/core/feedback/checks'
import { add, mul, sum } from '@/core/values/money'
import {
  FIELD_STAFF, photoGroups, photosOf,
  type ClaimBody, type ClaimCustomer, type ClaimDetail, type ClaimGoods, type ClaimOrder, type ClaimPicture, type PhotoGroup,
} from '../records'

export const MOST_PHOTOS = 30
/**
 * The limit itself belongs to the company account: 200 gives 公户, 199.9999 gives 私户.
 */
const COMPANY_ACCOUNT_FROM = 200

export const PAYMENT_UNKNOWN = '未能确认订单的支付方式，请重试'

export interface ChosenGoods {
  problemType?: number
  damageCommodities: ClaimGoods[]
}

/** The evidence, and where the money is to go. */
export interface Means {
  /**
   * Every group needs a list, if only an empty one, because the checks and `photosIn` read each of
   * them unguarded.
   */
  upLoaderImg: Record<PhotoGroup['key'], ClaimPicture[]>
  upLoaderData: {
    /** Undefined until the server has said it. */
    isBankTransfer?: boolean
    openBankName: string
    accountName: string
    bankNum: string
    describe: string
  }
}

/** A claim while it is being entered: a slice for each step. */
export interface Draft {
  checkCustomer: ClaimCustomer
  checkOrder: ClaimOrder
  checkGoods: ChosenGoods
  checkMeans: Means
}

/** With nothing entered beyond these two. */
export const blankDraft = (checkCustomer = { customerId: '', customerName: '' }, checkOrder = { orderId: '', orderNo: '' }): Draft => ({
  checkCustomer,
  checkOrder,
  checkGoods: { damageCommodities: [] },
  checkMeans: { upLoaderImg: { img1: [], img2: [], img3: [] }, upLoaderData: { openBankName: '', accountName: '', bankNum: '', describe: '' } },
})

/** To file it again. The pieces are counted anew. */
export function draftOf(claim: ClaimDetail): Draft {
  // Each line is copied before its quantity is set to 0, so the claim passed in keeps its own
  // counts, and `goodsChecks` complains until a quantity is entered again. A null `isBankTransfer`
  // becomes undefined, which stands for not yet known; the other nulls become empty texts.
  const { customerId, customerName, orderId, orderNo, problemType } = claim
  return {
    checkCustomer: { customerId, customerName },
    checkOrder: { orderId, orderNo },
    checkGoods: { problemType, damageCommodities: (claim.commodityData ?? []).map(line => ({ ...line, quantity: 0 })) },
    checkMeans: {
      upLoaderImg: Object.fromEntries(photoGroups.map(group => [group.key, photosOf(claim, group)])) as Means['upLoaderImg'],
      upLoaderData: {
        isBankTransfer: claim.isBankTransfer ?? undefined,
        openBankName: claim.openBankName ?? '',
        accountName: claim.accountName ?? '',
        bankNum: claim.bankNum ?? '',
        describe: claim.describe ?? '',
      },
    },
  }
}

/**
 * The 0 is added only for the sake of the last argument, which rounds the sum to four decimals:
 * 199.99995 comes out as 200. An undefined quantity counts as nothing.
 */
export const totalOf = (lines: ClaimGoods[]) => add(sum(lines.map(({ actualPrice, quantity }) => mul(actualPrice, quantity))), 0, 4)

/** The kind of account into which a bank transfer is refunded. */
export const accountKindOf = (total: number) => (total >= COMPANY_ACCOUNT_FROM ? '公户' : '私户')

/**
 * Both numbers must be there and not 0: a quantity of 1 with a `maxRefundedCount` of 0 claims
 * nothing.
 */
export const isClaimed = ({ maxRefundedCount, quantity }: ClaimGoods) => !!maxRefundedCount && !!quantity

/**
 * Follows the order of the groups, not that of the uploads: types 3, 1, 2, 1 come out as 1, 1, 2,
 * 3.
 */
export const photosIn = ({ upLoaderImg }: Means) => photoGroups.flatMap(({ key }) => upLoaderImg[key])

export const goodsChecks = ({ problemType, damageCommodities }: ChosenGoods): Check[] => [
  [problemType, '请选择问题类型'],
  [damageCommodities.some(isClaimed), '请选择理赔商品'],
]

/**
 * The check for undefined has to stand before those of the account. `!isBankTransfer` is also true
 * while the answer is unknown, so without it a claim could pass with no account entered and nobody
 * told.
 */
export const meansChecks = ({ upLoaderImg, upLoaderData: { describe, isBankTransfer, openBankName, accountName, bankNum } }: Means): Check[] => [
  ...photoGroups.map(({ key, name }): Check => [upLoaderImg[key].length, `请上传${name}`]),
  [describe, '请输入问题描述'],
  [isBankTransfer !== undefined, PAYMENT_UNKNOWN],
  [!isBankTransfer || openBankName, '请输入开户行名称'],
  [!isBankTransfer || accountName, '请输入户名'],
  [!isBankTransfer || bankNum, '请输入银行卡号'],
]

/**
 * The goods go as the slice holds them, including lines with quantity 0. Where the address is
 * doubled, `url` is set before the photo is spread, so a `url` that the photo already has wins.
 */
export function bodyOf({ checkCustomer, checkOrder, checkGoods, checkMeans }: Draft, damageCompensationId: string, doublesAddress: boolean): ClaimBody {
  const { isBankTransfer, openBankName, accountName, bankNum, describe } = checkMeans.upLoaderData
  return {
    damageCompensationId,
    ...checkCustomer,
    ...checkOrder,
    problemType: checkGoods.problemType,
    damageCommodities: checkGoods.damageCommodities,
    applicantType: FIELD_STAFF,
    applicantSource: FIELD_STAFF,
    isBankTransfer, openBankName, accountName, bankNum, describe,
    claimStatementFiles: photosIn(checkMeans).map(photo => (doublesAddress ? { url: photo.fileUrl, ...photo } : photo)),
  }
}
