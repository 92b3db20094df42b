/*
 * Runs openBigmap with a stubbed picker and a fake area list, and checks both what the map is
 * opened with and what the form holds afterwards.
 */
import { expect, it, vi } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import type { Host } from '@/core/screen/host'
import { openBigmap } from './bigMap'
import { formOf } from './intentionForm'

const place = { longitude: 117.19, latitude: 34.29, province: '江苏省', city: '徐州市', county: '鼓楼区', address: '中山北路18号' }
const district = { Id: 'new', Province: '江苏省', City: '徐州市', County: '鼓楼区' }
/**
 * The old values differ from everything the map returns, so a field that should have changed, or
 * should have stayed, shows up.
 */
const before = { MAddress: '老街1号', AreaId: 'old', SAddress: '后门', receivingArea: { id: 'old', name: '老区' } }

// An unknown district still moves the address but clears its area, to an empty AreaId or an
// undefined receivingArea, so no old area stays beside a new address.
it.each([
  ['the store', undefined, place, [district], { MAddress: place.address, AreaId: 'new' }],
  ['the store, in an unknown district', undefined, place, [], { MAddress: place.address, AreaId: '' }],
  ['the goods', 'SAddress', place, [district], { SAddress: place.address, receivingArea: { id: 'new', name: '江苏省徐州市鼓楼区' } }],
  ['the goods, in an unknown district', 'SAddress', place, [], { SAddress: place.address, receivingArea: undefined }],
  ['nothing, when it is left', undefined, undefined, [], {}],
])('the map places %s', async (_, type, answer, districts, changed) => {
  // Only the store has a point, so its map opens at 30 and 104, while the one for the goods gets
  // empty coordinates.
  const form = { ...formOf(), ...before, MLocal: { longitude: 104, latitude: 30 } }
  const choose = vi.fn(async () => answer)
  await openBigmap({ ...fakeHost(() => succeeded(districts)), choose: choose as Host['choose'] }, form, type)
  expect(choose).toHaveBeenCalledWith('AddressMap', type ? { lat: '', lng: '', MAddress: '后门', type } : { lat: '30', lng: '104', MAddress: '老街1号' })
  expect(form).toMatchObject({ ...before, ...changed })
})
