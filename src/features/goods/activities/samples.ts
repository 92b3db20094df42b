import type { ActivityDataDto, Tier } from './records'

/** For tests: an activity of a type and a discount type. */
export const sample = (activityType: number, discountType: number, more: Partial<ActivityDataDto> = {}, info = {}): ActivityDataDto =>
  ({ id: 'a', subActivityId: 's', activityType, activityInfo: { activityType, discountType, activityMarketingType: 1, ...info }, ...more })

/** Its own tiers, behind those of a sub-activity that is not the goods'. */
export const withTiers = (...ladder: Tier[]) => ({ rule: [{ id: 'other', ladder: [{ limitValue: 999 }] }, { id: 's', ladder }] })
