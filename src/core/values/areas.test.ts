/*
 * Checks the exact lookup against the closest one, on a list where three districts share a name,
 * and the two ways of writing an area.
 */
import { expect, it } from 'vitest'
import { areaCalled, areaName, closestArea, wholeAreaName } from './areas'

const names = (text: string) => {
  const [province = '', city = '', county = ''] = text.split(' ')
  return { province, city, county }
}
const areas = ['福建省 福州市 鼓楼区', '江苏省 南京市 鼓楼区', '江苏省 徐州市 鼓楼区', '广东省 东莞市 长安镇'].map((text, id) => ({ id, ...names(text) }))

it.each([
  ['江苏省 南京市 鼓楼区', 1, 1],
  ['江苏省 徐州市 鼓楼区', 2, 2],
  ['江苏省 南京 鼓楼区', undefined, 1],
  ['广东省 东莞市', undefined, 3],
  ['河南省 开封市 鼓楼区', undefined, undefined],
])('finds the row of %s', (text, exact, closest) => {
  // With 南京 for 南京市 the exact lookup fails; province and county then fit both rows 1 and 2, and
  // the first in the list wins.
  expect([areaCalled(areas, names(text))?.id, closestArea(areas, names(text))?.id]).toEqual([exact, closest])
})

it.each([
  ['北京市 北京市 朝阳区', '北京市朝阳区', '北京市北京市朝阳区'],
  ['广东省 东莞市', '广东省东莞市', '广东省东莞市'],
])('names %s', (text, picked, whole) => {
  expect([areaName(names(text)), wholeAreaName(names(text))]).toEqual([picked, whole])
})
