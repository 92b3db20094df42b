/*
 * The typed requests behind a purchase filing: finding a customer, reading his goods, his kind,
 * his last application and the licences in his file, and at the end handing the filing in. Each
 * read may answer null, so a caller needs an empty value of its own.
 */
import { read, write } from '@/core/requests/endpoints'
import type { OfCustomer } from '@/features/customers/endpoints'
import type { Application, CustomerKind, FilingCustomer, FilingGoods, FilingRequest, PrefilledLicence } from './records'

const purchased = '/query/commodity/purchased'

export const CUSTOMERS_INFOS = read<{ QueryValue: string; PageIndex: number; PageSize: number }, FilingCustomer[] | null>(
  `${purchased}/saleseman-customers-infos`,
)
/**
 * The goods come nested beside the customer's name, and the list may be missing even when there is
 * an answer.
 */
export const APPLY_COMMODITY = read<OfCustomer, { customerName?: string; commoditySimOutDtos?: FilingGoods[] | null } | null>(`${purchased}/apply-commodity`)
/** Without the goods whose ids are named, joined by commas. */
export const NOT_APPLY_COMMODITY = read<OfCustomer & { NotApplyCommodityIds?: string }, FilingGoods[] | null>(`${purchased}/notapply-commodity`)
/**
 * The ids go as an array here, not as the joined string that NOT_APPLY_COMMODITY takes.
 */
export const COMMODITY_INFOS = read<OfCustomer & { commodityIds: string[] }, FilingGoods[] | null>(`${purchased}/commodity-infos`)
export const PURCHASE_DETAIL = read<OfCustomer & { commodityId?: string }, Application | null>(`${purchased}/detail`)
export const CUSTOMER_BY_ID = read<OfCustomer, CustomerKind | null>('/query/person/customer/customer-by-id')
export const INFORMATION_AUTOFILL = read<OfCustomer, { zzInfos?: PrefilledLicence[] | null } | null>('/query/person/customer-business-information/autofill')
export const PURCHASE_SUBMIT_AUDIT = write<FilingRequest>('/usecase/commodity/customer-commodity-purchase/submit-audit')
