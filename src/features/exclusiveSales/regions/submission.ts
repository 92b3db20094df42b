/*
 * Turns what the user picked into the bodies for applying for regional rights and for releasing
 * them. All builders copy the rights and the remark and set the type themselves, so a caller can't
 * mix up the two kinds. The current ones also derive `searchPostType` from the post.
 */
import { EmployeePost } from '@/core/session/roles'
import {
  RegionalControlApplyType, type AreaCapsuleGroup, type OlderRelease, type RegionalAreaInfo, type RegionalControlSubmission, type Rights, type SearchPostType,
} from './records'

export const SUBMITTED = '申请已提交，如需查看审核进度，请到我的申请中查看'

/**
 * Strict comparison: an undefined post, or one of another type, gives 1.
 */
export const searchPostTypeOf = (post: unknown): SearchPostType => (post === EmployeePost.省区经理 ? 2 : 1)

/** "浙江省-杭州市-西湖区" */
export const placeName = (...names: (string | null | undefined)[]) => names.filter(Boolean).join('-')

/** The districts go in the order of the list, whichever was tapped first. */
export function applicationOf(
  rights: Rights, cities: readonly AreaCapsuleGroup[], chosen: ReadonlySet<string>, remark: string, post: unknown,
): RegionalControlSubmission {
  // A chosen id that is in none of the lists drops out silently.
  const areas = cities.flatMap(({ province, city, list }) =>
    (list ?? [])
      .filter(({ areaId }) => chosen.has(areaId))
      .map(({ areaId, areaFullName }) => ({ areaId, areaFullName: placeName(province, city, areaFullName) })))
  return { areas, remark, ...rights, type: RegionalControlApplyType.Apply, searchPostType: searchPostTypeOf(post) }
}

/**
 * The district goes whole, with its province, city and county apart, where an application joins
 * them into one name.
 */
export const releaseOf = (rights: Rights, district: RegionalAreaInfo, remark: string, post: unknown): RegionalControlSubmission =>
  ({ areas: [district], remark, ...rights, type: RegionalControlApplyType.Release, searchPostType: searchPostTypeOf(post) })

export const olderReleaseOf = (rights: Rights, controlId: string | undefined, remark: string): OlderRelease =>
  ({ remark, ...rights, controlId, type: RegionalControlApplyType.Release })
