import type { CustomerPinyinAnswer, District, PinyinCustomer } from '../records'

/** A customer as the checklist shows him. */
export interface Candidate extends Omit<PinyinCustomer, 'isJoinOther' | 'isEnable'> {
  isLocked?: boolean
  isDisabled?: boolean
}

export interface Candidates {
  sections: { initial: string; rows: Candidate[] }[]
  districts: District[]
}

/** A group takes in nobody who is in one already, or whose account is disabled. */
export const asNewcomer = (customer: PinyinCustomer): Candidate =>
  ({ ...customer, isLocked: !!customer.isJoinOther || !customer.isEnable, isDisabled: !customer.isEnable })

export const candidatesOf = (answer: CustomerPinyinAnswer | null, as: (customer: PinyinCustomer) => Candidate = customer => customer): Candidates => ({
  sections: (answer?.customerList ?? []).map(section => ({ initial: section.pinYinTitle, rows: (section.customerInfoPinYinOutList ?? []).map(as) })),
  districts: answer?.areaList ?? [],
})

/** A new group's name keeps its Latin letters, digits and Chinese characters. */
export const cleanName = (name: string) => name.replace(/[^A-Za-z0-9\u4e00-\u9fa5]/g, '')
