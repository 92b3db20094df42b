import { shallowReactive } from 'vue'

interface Closer {
  close: () => void
  isInSight: () => boolean
}

const closers = shallowReactive<Closer[]>([])

/**
 * The back button closes what lies over a page before it closes the page. Call the returned function when that thing is
 * gone. If its page is covered by another one, it stays open until the page is back on top.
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
