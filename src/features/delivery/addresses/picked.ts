import { shallowReactive } from 'vue'
import { expiringStorage } from '@/core/session/session'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import type { SalesmanAddress } from './records'

/** Where materials go: the address that was last picked in the main app. */
export const wlAddr = shallowReactive<{ currentPickAddr?: SalesmanAddress }>({})
beforeSessionEnds(() => void (wlAddr.currentPickAddr = undefined))

const KEY = 'addressId'

/** Where reprinted bills go: the address that was picked in the sub-app, for the present mail order. */
export const pickedAddressId = {
  get: () => (expiringStorage.get(KEY) ?? '') as string,
  set: (id: string) => expiringStorage.set(KEY, id),
}
