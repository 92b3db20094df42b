import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice, type LastChoice } from '@/core/screen/useLastChoice'

/** A tap: what it does, and to what. */
type Tap = [act: unknown, ...choice: unknown[]]

const byPage = new WeakMap<Host, LastChoice<Tap>>()

/** `useLastChoice` for the blocks of one page together: of all their taps, only the last brings up its sheet. */
export function useLeadOn<A extends unknown[]>(act: (host: Host, ...choice: A) => unknown) {
  const page = useHost()
  const taps = byPage.get(page) ?? useLastChoice<Tap>((host, tapped, ...choice) => (tapped as typeof act)(host, ...(choice as A)))
  byPage.set(page, taps)
  page.onUncover(taps.drop)
  return { taps, run: (...choice: A) => taps.run(act, ...choice) }
}
