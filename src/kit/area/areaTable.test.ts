/*
 * Checks which areas a code leads to, and how long a loaded table is kept. Ending the session
 * before each test clears the cached tables, so no test depends on another.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { endSession } from '@/core/session/sessionEnd'
import { areaRow, areaTable, loadAreaTable, pathTo, type AreaSource } from './areaTable'

/**
 * `areaRow` drops two leading characters and keeps two digits per level: '10440000' becomes '44',
 * '10441900' becomes '4419', and the country's code becomes empty.
 */
const rows = [
  areaRow(1, 0, 10, '中国', null, null),
  areaRow(1, 1, '1032', '江苏省', null, null),
  areaRow(1, 2, '10440000', '广东省', null, null),
  areaRow(2, 3, '103201', '江苏省', '南京市', null),
  areaRow(2, 4, '103203', '江苏省', '徐州市', null),
  areaRow(2, 5, '10441900', '广东省', '东莞市', null),
  areaRow(3, 6, '10320106', '江苏省', '南京市', '鼓楼区'),
  areaRow(3, 7, '10320302', '江苏省', '徐州市', '鼓楼区'),
  areaRow(3, 8, '10320303', '江苏省', '徐州市', '云龙区'),
]

beforeEach(endSession)

it.each([
  ['nothing: the first of each, and never the country', '', '1 3 6'],
  ['a city: its first district', '3203', '1 4 7'],
  ['a district', '320303', '1 4 8'],
  ['filled-up codes, and a city without districts', '44', '2 5'],
])('stands on %s', (_, code, ids) => {
  expect(pathTo(areaTable(rows), code).map(({ id }) => id).join(' ')).toBe(ids)
})

it('loads the three levels once a session, and again after a failure', async () => {
  const source = vi.fn<AreaSource>(async () => succeeded([])).mockResolvedValueOnce(failed())
  const load = () => loadAreaTable(fakeHost(), source)
  expect((await load()).success).toBe(false)
  await Promise.all([load(), load()])
  expect((await load()).success).toBe(true)
  // Three calls for the failed load and three shared by the two parallel ones; the load after them
  // adds none.
  expect(source).toHaveBeenCalledTimes(6)
  endSession()
  await load()
  expect(source).toHaveBeenCalledTimes(9)
})
