import { useHost } from '@/core/screen/useHost'
import { useLater } from '@/core/screen/useLater'

const SHOWN_MS = 1_000

/** A list that was opened without a kind has nothing to show, and closes itself. */
export function useLeavingWithout(code: string | undefined) {
  const host = useHost()
  const later = useLater()
  if (!code) later(() => host.back(), SHOWN_MS)
}
