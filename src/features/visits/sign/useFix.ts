import { onScopeDispose, shallowRef } from 'vue'
import { toast } from '@/core/feedback/toast'
import { fix, type Point } from '@/core/phone/map'
import { useIsThere } from '@/core/screen/useIsThere'
import { shell } from '@/shell/current'
import { isUsable, NO_FIX } from './rules'

/** Where the phone was last found, as exactly as a sign needs it. */
export function useFix() {
  const point = shallowRef<Point>()
  const isThere = useIsThere()
  onScopeDispose(() => shell().module('map')?.call('close'))
  return { point, take }

  /** A fresh fix; where there is none, he is told. */
  async function take(): Promise<Point | undefined> {
    const found = await fix('10m')
    if (isUsable(found)) return (point.value = found)
    if (isThere()) toast(NO_FIX)
  }
}
