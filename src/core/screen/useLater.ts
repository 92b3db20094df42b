import { useIsThere } from './useIsThere'

/** Runs a step later, unless the screen is gone by then. */
export function useLater() {
  const isThere = useIsThere()
  return (step: () => void, afterMs: number) => {
    setTimeout(() => {
      if (isThere()) step()
    }, afterMs)
  }
}
