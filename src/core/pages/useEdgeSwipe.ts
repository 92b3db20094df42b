/*
 * Turns touches on the document into an offset that the page can follow, and closes the page if
 * the finger lifts far enough along. `startX` is set only while a swipe counts, and `end` leaves
 * the last offset in `released` for the closing animation to fetch.
 */
import { onMounted, onScopeDispose, ref } from 'vue'

const EDGE_PX = 30
const CLOSING_PX = 6
const FOLLOW_RATE = 0.4

/** The swipe from the left edge that closes the page on top. */
export function useEdgeSwipe(page: { mayClose: () => boolean; close: () => void }) {
  const offset = ref(0)
  let startX: number | undefined
  let released: Keyframe | undefined

  onMounted(() => {
    document.addEventListener('touchstart', start, { passive: true })
    document.addEventListener('touchmove', move, { passive: true })
    document.addEventListener('touchend', end, { passive: true })
    document.addEventListener('touchcancel', cancel, { passive: true })
  })
  onScopeDispose(() => {
    document.removeEventListener('touchstart', start)
    document.removeEventListener('touchmove', move)
    document.removeEventListener('touchend', end)
    document.removeEventListener('touchcancel', cancel)
  })

  return {
    offset,
    /** Where a page that was swiped away starts from, once. */
    releasedAt() {
      // Reading it clears it, so a later close without a swipe gets undefined and starts from the
      // resting place.
      const from = released
      released = undefined
      return from
    },
  }

  function start(event: TouchEvent) {
    const x = event.touches[0]?.clientX ?? Infinity
    startX = event.touches.length === 1 && x <= EDGE_PX && page.mayClose() ? x : undefined
  }

  function move(event: TouchEvent) {
    const x = event.touches[0]?.clientX
    if (startX === undefined || x === undefined) return
    // The page moves 0.4 px for each pixel of the finger: 17 px give 6, which isn't enough to
    // close, 18 px give 7, which is.
    offset.value = Math.max(0, Math.floor(FOLLOW_RATE * (x - startX)))
  }

  function end() {
    // Read before `cancel`, which sets the offset to zero.
    const distance = offset.value
    cancel()
    if (distance <= CLOSING_PX) return
    released = { transform: `translateX(${distance}px)` }
    page.close()
  }

  function cancel() {
    startX = undefined
    offset.value = 0
  }
}
