const closers: (() => void)[] = []

/** The back button closes what lies over the page before it closes the page. Call the answer when it is gone. */
export function closesFirstOnBack(close: () => void): () => void {
  closers.push(close)
  return () => {
    const place = closers.lastIndexOf(close)
    if (place >= 0) closers.splice(place, 1)
  }
}

/** A press of the back button; true when there was something over the page. */
export function backClosesFirst(): boolean {
  const close = closers.pop()
  close?.()
  return !!close
}
