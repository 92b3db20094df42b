/*
 * Holds what a plan's report consists of and the rules for filing it. The lists are first filled,
 * then tested for being there at all and for valid amounts, and finally turned into the request's
 * body.
 */
import type { Check } from '@/core/feedback/checks'
import { write } from '@/core/requests/endpoints'
import { urlsOf, type Photo } from '@/kit/pictures/photos'

/** The amounts are held and sent as they were typed. */
export interface ReportGoods {
  commodityId: string
  commodityName: string
  count: string
}

export interface ReportTherapy {
  therapyConfigId: string
  therapyName: string
  count: string
}

export interface Report {
  planCommodities: ReportGoods[]
  planTherapies: ReportTherapy[]
  planImages: Photo[]
}

/**
 * Asks only that no list is empty; the amounts are left to `reportChecks`.
 */
export const isComplete = ({ planCommodities, planTherapies, planImages }: Report) => !!(planCommodities.length && planTherapies.length && planImages.length)

/**
 * An empty amount converts to 0 and other text to NaN, and neither is above 0. An empty list
 * passes here, as `every` holds for it.
 */
export const reportChecks = ({ planCommodities, planTherapies }: Report): Check[] => [
  [planCommodities.every(row => Number(row.count) > 0), '实际消化量需大于0'],
  [planTherapies.every(row => Number(row.count) > 0), '处方张数需大于0'],
]

/** Goods that are on the report stay as they are, also where the picker has them unticked. */
export const withGoods = (rows: readonly ReportGoods[], picked: readonly { id: string; name: string }[]): ReportGoods[] => [
  ...rows,
  ...picked.filter(({ id }) => !rows.some(row => row.commodityId === id)).map(({ id, name }) => ({ commodityId: id, commodityName: name, count: '1' })),
]

/**
 * `planImages` comes after the spread, so the addresses replace the photos as held.
 */
export const reportBody = (planId: string, report: Report) => ({ ...report, planId, planImages: urlsOf(report.planImages) })

export const FILE_REPORT = write<ReturnType<typeof reportBody>>('/usecase/expandbusiness/therapy-penetration/digestion-filling')
