import { shallowReactive } from 'vue'

interface Closer {
  close: () => void
  isInSight: () => boolean
}

const closers = shallowReactive<Closer[]>([])

/**
 * The back button closes what lies over the page before it closes the page. Call the answer when it is gone. What
 * belongs to a covered page is out of sight, and waits until the page is back.
 */
export function closesFirstOnBack(close: () => void, isInSight = () => true): () => void {
  const closer = { close, isInSight }
  closers.push(closer)
  return () => forget(closer)
}

/** What lies over the page in sight, the newest last. */
export const overThePage = () => closers.filter(({ isInSight }) => isInSight())

/** A press of the back button; true when there was something over the page. */
export function backClosesFirst(): boolean {
  const closer = overThePage().at(-1)
  if (!closer) return false
  forget(closer)
  closer.close()
  return true
}

/** Whether the back button is needed, even where there is no page to go back to. */
export const somethingLiesOver = () => closers.length > 0

function forget(closer: Closer) {
  const place = closers.indexOf(closer)
  if (place >= 0) closers.splice(place, 1)
}
