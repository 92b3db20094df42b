/*
 * Holds what the search for a commercial company and the one for its stores share: the query, the
 * found row, its look and its text. `searchAt` joins an endpoint to the name check and the
 * loading, and the look functions then decide which rows can be tapped.
 */
import { toast } from '@/core/feedback/toast'
import type { Endpoint } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import type { PageRequest } from '@/core/screen/usePagedList'
import { auth } from '@/core/session/session'
import { nameRefusal, taken, type FoundStore, type StoreLook } from '../storeSearch'

export type StoreQuery = PageRequest & { customerName: string; divisionId?: string }

/** A commercial company, or a store that could be bound to one. */
export interface CommercialStore extends FoundStore {
  businessLicenseNo?: string | null
  registerAddress?: string | null
  areaFullName?: string | null
  isFirstAuthStatus: boolean
  isApply: boolean
  isBind: boolean
}

type Standing = Pick<CommercialStore, 'isFirstAuthStatus' | 'isApply' | 'isBind'>

const notPassed: StoreLook = { tag: '首营未通过', tone: 'bad', isGrey: true, isRefused: true }

/** A company that has stores may get more. */
export const companyLook = ({ isFirstAuthStatus, isApply, isBind }: Standing): StoreLook => (isFirstAuthStatus ? { isGrey: isApply || isBind } : notPassed)

/**
 * The order counts: a store that hasn't passed is shown as such even if it is also applying or
 * bound, and applying wins over bound.
 */
export function storeLook({ isFirstAuthStatus, isApply, isBind }: Standing): StoreLook {
  if (!isFirstAuthStatus) return notPassed
  return isApply ? taken.applying : isBind ? taken.bound : {}
}

/**
 * A missing licence number shows as "--", while a missing area or address just adds nothing.
 */
export const linesOf = ({ customerName, businessLicenseNo, registerAddress }: CommercialStore, area?: string | null) =>
  [['门店名称：', customerName], ['营业执照号：', businessLicenseNo || '--'], ['门店地址：', (area ?? '') + (registerAddress ?? '')]] as const

/** What the search for a company and the one for a store have in common. */
export const searchAt = (host: Host, endpoint: Endpoint<StoreQuery, CommercialStore[] | null>) => ({
  pageSize: 15,
  refusalOf: nameRefusal,
  async load(query: StoreQuery) {
    // It stands after the spread, so the session's division replaces one in the query.
    const answer = await host.ask(endpoint, { ...query, divisionId: auth.getDivisionId() })
    // An empty later page is merely the end of the list, and a failure is not an empty result.
    if (answer.success && query.pageIndex === 1 && !answer.data?.length) toast('暂无搜索结果')
    return answer
  },
})
