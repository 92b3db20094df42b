import { toast } from '@/core/feedback/toast'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { closestArea, type Area, type AreaNames } from '@/core/values/areas'
import { platformAreas } from '@/kit/area/areaTable'

interface Search {
  source?: typeof platformAreas
  /** Which of the districts of that name is meant. */
  among?: typeof closestArea
  /** Said when none is. */
  unknown?: string
}

/** The district in which a position lies. If it can't be found, the user has been told why. */
export async function locatedArea(host: Host, names: AreaNames, search: Search = {}): Promise<Area | undefined> {
  const { source = platformAreas, among = closestArea, unknown } = search
  const name = names.county || names.city
  if (!name) return void toast('请先获取地址')
  const answer = await source(host, 3, name)
  if (!answer.success) return void explain(answer)
  const area = among(answer.data, names)
  if (!area && unknown) toast(unknown)
  return area
}
