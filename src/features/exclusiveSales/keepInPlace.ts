/** For a tick that adds a card above its list, or takes one away: the row that hears it stays under the finger all the same. */
export function keepInPlace({ currentTarget }: Event) {
  const row = currentTarget as HTMLElement
  const { top } = row.getBoundingClientRect()
  requestAnimationFrame(() => {
    const moved = row.getBoundingClientRect().top - top
    if (moved) scrollerOf(row)?.scrollBy(0, moved)
  })
}

const scrollerOf = ({ parentElement: around }: HTMLElement): HTMLElement | null =>
  around && (getComputedStyle(around).overflowY === 'auto' ? around : scrollerOf(around))
