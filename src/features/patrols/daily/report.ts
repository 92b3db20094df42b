/*
 * Carries a patrol's daily report from the empty form to the request body. The `counts` table
 * drives the rest: the field types, the filling in of the server's figures and the order of the
 * checks all follow from it.
 */
import type { Check } from '@/core/feedback/checks'
import { urlsOf, type Photo } from '@/kit/pictures/photos'

/**
 * `as const` keeps the field names literal for `CountField`, so a new row here also demands its
 * field in `emptyReport`.
 */
export const counts = [
  { field: 'patientCount', label: '巡检患者总数', missing: '请输入患者总数' },
  { field: 'positiveCount', label: '阳性患者总数', missing: '请输入阳性数量' },
  { field: 'bindReCheckCardCount', label: '绑定复检卡人数', missing: '请输入绑定复检卡数量' },
  { field: 'consumableCount', label: '耗材使用数量', missing: '请输入耗材使用数量' },
] as const
type CountField = (typeof counts)[number]['field']

export type DayCounts = Partial<Record<CountField, number | null>>
export type FiledReport = DayCounts & { imageUrl?: string[] | null; remark?: string | null }

/** The counts are held and sent as they were typed. */
export type DailyReport = Record<CountField, string> & { imageUrl: Photo[]; remark: string }
export type DailyBody = ReturnType<typeof dailyBody>

export const emptyReport = (): DailyReport => ({ patientCount: '', positiveCount: '', bindReCheckCardCount: '', consumableCount: '', imageUrl: [], remark: '' })

/** The server's counts, for the fields that are still empty. */
export const missingCounts = (report: DailyReport, given: DayCounts) =>
  Object.fromEntries(counts.filter(({ field }) => report[field] === '').map(({ field }) => [field, String(given[field] ?? '')]))

/**
 * A typed "0" passes, as only an empty string is missing. No photos means a length of 0, which
 * fails.
 */
export const dailyChecks = (report: DailyReport): Check[] => [
  ...counts.map(({ field, missing }): Check => [report[field] !== '', missing]),
  [report.imageUrl.length, '请上传耗材使用照片'],
]

/**
 * `imageUrl` stands after the spread, so that the addresses replace the photos.
 */
export const dailyBody = (planId: string, report: DailyReport) => ({ planId, ...report, imageUrl: urlsOf(report.imageUrl) })
