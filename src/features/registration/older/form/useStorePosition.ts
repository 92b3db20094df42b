import { locate } from '@/core/phone/map'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import { wholeAreaName, type AreaNames, type closestArea } from '@/core/values/areas'
import { locatedArea } from '../../form/locatedArea'
import { olderAreas } from '../endpoints'
import type { IntentionForm } from './intentionForm'

export const olderAreaAt = (host: Host, names: AreaNames, among?: typeof closestArea) =>
  locatedArea(host, names, { source: olderAreas, among, unknown: '系统中未找到该区域' })

/**
 * Takes the store's address from where the phone stands, and moves the receiving area there too. What runs by itself
 * fills only what is still untouched.
 */
export function useStorePosition(form: IntentionForm, among?: typeof closestArea) {
  const host = useHost()

  return useAction(async (isAutomatic: boolean = false) => {
    const place = await locate(host.isOnTop)
    if (!place) return
    const area = await olderAreaAt(host, place, among)
    form.MAddress = place.address
    form.MLocal = { longitude: place.longitude, latitude: place.latitude }
    form.AreaId = area?.id ?? ''
    if (isAutomatic) form.SAddress ||= place.street
    if (area && !(isAutomatic && form.receivingArea)) form.receivingArea = { id: area.id, name: wholeAreaName(area) }
  })
}
