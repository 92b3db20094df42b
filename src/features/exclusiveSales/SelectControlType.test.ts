/*
 * Mounts the component without a promotion video, unmounts it at once and looks at which requests
 * went out.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { DISPOSE_BY_CODE } from '@/core/requests/endpoints'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { settings } from '@/core/settings'
import SelectControlType from './SelectControlType.vue'

it('sends no record of a viewing where there is no film', () => {
  Object.assign(settings, { promotionVideoUrl: '' })
  const asked: string[] = []
  const host = fakeHost(path => (asked.push(path), succeeded(null)))
  mount(SelectControlType, { global: { provide: { [hostKey as symbol]: host } } }).unmount()
  // The whole list is compared, so a second request during mounting or unmounting would fail the
  // test too.
  expect(asked).toEqual([DISPOSE_BY_CODE.path])
})
