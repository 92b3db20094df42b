import { useHost } from '@/core/screen/useHost'

/** Lets a paying page give way to its result. One that comes while another page lies over it waits for the way back. */
export function useGiveWay() {
  const host = useHost()
  let onceOnTop: (() => void) | undefined
  host.onUncover(() => onceOnTop?.())

  return (openPage: () => void) => {
    if (host.isOnTop()) openPage()
    else onceOnTop = openPage
  }
}
