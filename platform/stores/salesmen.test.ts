/*
 * Tries `oversees` in both directions: a superior passes, while the same pair reversed, a
 * colleague or another area fails. Everybody passes for himself, whatever his rank.
 */
import { expect, it } from 'vitest'
import { oversees, salesmanNamed } from './salesmen'

it.each([
  ['陈立新', '何秀英', true, 'his deputy'],
  ['何秀英', '陈立新', false, 'her superior in the same department'],
  ['何秀英', '李晓梅', true, 'whoever is under them'],
  ['赵卫东', '罗振华', true, 'the head of digestion in his region'],
  ['罗振华', '赵卫东', false, 'the head of his region'],
  ['王建国', '黄丽娟', false, 'somebody in another area'],
  ['李晓梅', '刘洋', false, 'a colleague'],
  ['李晓梅', '李晓梅', true, 'herself'],
])('%s over %s: %s (%s)', (user, other, does) => expect(oversees(salesmanNamed(user), salesmanNamed(other))).toBe(does))
