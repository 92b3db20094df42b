/*
 * Checks the bodies that the three builders make for an application, a release and an older
 * release. Each case runs a builder on shared fixtures, and one assertion adds the common rights
 * and remark to what the case expects.
 */
import { expect, test } from 'vitest'
import { EmployeePost } from '@/core/session/roles'
import { applicationOf, olderReleaseOf, releaseOf } from './submission'

const rights = { customerIds: ['c1', 'c2'], commodityIds: ['v1'] }
/**
 * The null list stands between two filled ones to show that such a city adds nothing. District 1
 * is marked `isSelected`, yet the first case leaves it out: only the chosen set counts.
 */
const cities = [
  { province: '浙江省', city: '杭州市', list: [{ areaId: '1', areaFullName: '上城区', isSelected: true }, { areaId: '2', areaFullName: '西湖区' }] },
  { province: '广东省', city: '东莞市', list: null },
  { province: '北京市', city: '北京市', list: [{ areaId: '3', areaFullName: '东城区' }] },
]
const district = { areaId: '2', province: '浙江省', city: '杭州市', county: '西湖区' }

// `toEqual` fails on an unexpected key that has a value, which is how the last case proves that no
// district or post is sent.
test.each([
  [
    'an application has the chosen districts in the order of the list, under their full names',
    applicationOf(rights, cities, new Set(['3', '2']), '原因', EmployeePost.推广经理),
    { type: 1, searchPostType: 1, areas: [{ areaId: '2', areaFullName: '浙江省-杭州市-西湖区' }, { areaId: '3', areaFullName: '北京市-北京市-东城区' }] },
  ],
  [
    "a provincial manager's application says so",
    applicationOf(rights, cities, new Set(['1']), '原因', EmployeePost.省区经理),
    { type: 1, searchPostType: 2, areas: [{ areaId: '1', areaFullName: '浙江省-杭州市-上城区' }] },
  ],
  ["a release has the district's own record", releaseOf(rights, district, '原因', EmployeePost.大区经理), { type: 2, searchPostType: 1, areas: [district] }],
  ['the older release names no district and no post', olderReleaseOf(rights, '9', '原因'), { type: 2, controlId: '9' }],
])('%s', (_, body, expected) => expect(body).toEqual({ ...rights, remark: '原因', ...expected }))
