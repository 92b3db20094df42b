import type { Host } from '@/core/screen/host'
import { wholeAreaName, type closestArea } from '@/core/values/areas'
import type { IntentionForm } from './intentionForm'
import { olderAreaAt } from './useStorePosition'

/** Places the store on the map, or with "SAddress" where it receives its goods. An address and its area change together. */
export async function openBigmap(host: Host, form: IntentionForm, type?: string, among?: typeof closestArea) {
  const [address, point] = type === 'SAddress' ? (['SAddress', 'SLocal'] as const) : (['MAddress', 'MLocal'] as const)
  const place = await host.choose('AddressMap', {
    lat: String(form[point]?.latitude ?? ''), lng: String(form[point]?.longitude ?? ''), MAddress: form[address], type,
  })
  if (!place) return
  const area = await olderAreaAt(host, place, among)
  form[address] = place.address
  form[point] = { longitude: place.longitude, latitude: place.latitude }
  if (address === 'SAddress') return void (form.receivingArea = area && { id: area.id, name: wholeAreaName(area) })
  form.AreaId = area?.id ?? ''
  form.SAddress ||= place.address
}
