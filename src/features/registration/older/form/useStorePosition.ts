import { locate } from '@/core/phone/map'
import { useHost } from '@/core/screen/host'
import { useAction } from '@/core/screen/useAction'
import { wholeAreaName, type closestArea } from '@/core/values/areas'
import { locatedArea } from '../../form/locatedArea'
import { olderAreas } from '../endpoints'
import type { IntentionForm } from './intentionForm'

/**
 * Takes the store's address from where the phone stands, and moves the receiving area there too. What runs by itself
 * fills only what is still untouched.
 */
export function useStorePosition(form: IntentionForm, among?: typeof closestArea) {
  const host = useHost()

  return useAction(async (isAutomatic: boolean = false) => {
    const place = await locate(host.isOnTop)
    if (!place) return
    const area = await locatedArea(host, place, { source: olderAreas, among, unknown: '系统中未找到该区域' })
    form.MAddress = place.address
    form.AreaId = area?.id ?? ''
    if (isAutomatic) form.SAddress ||= place.street
    if (area && !(isAutomatic && form.receivingArea)) form.receivingArea = { id: area.id, name: wholeAreaName(area) }
  })
}
