import { onMounted, onScopeDispose, ref, type Ref } from 'vue'
import { TRANSITION_MS } from '@/core/pages/stack'

const EDGE_PX = 30
const CLOSING_PX = 6
const FOLLOW_RATE = 0.4

/** The swipe from the left edge that closes the page on top. */
export function useEdgeSwipe(layers: Ref<HTMLElement | undefined>, page: { mayStart: () => boolean; close: () => void }) {
  /** How far the page has been moved, in px; undefined while there is no swipe. */
  const offset = ref<number>()
  let start: Touch | undefined

  onMounted(() => document.addEventListener('touchstart', touchstart, { passive: true }))
  onScopeDispose(() => {
    document.removeEventListener('touchstart', touchstart)
    letGo()
  })
  return { offset, cancel }

  function touchstart({ touches, target }: TouchEvent) {
    const [finger] = touches
    start = finger && touches.length === 1 && finger.clientX <= EDGE_PX && page.mayStart() ? finger : undefined
    if (!start) return
    document.addEventListener('touchmove', touchmove, { passive: false })
    // The element under the finger, such as a skeleton, may be gone by the end, and then nothing else hears of it.
    for (const end of ['touchend', 'touchcancel']) target!.addEventListener(end, touchend, { once: true })
  }

  function touchmove(event: TouchEvent) {
    const [finger] = event.touches
    if (!start || !finger) return
    const x = finger.clientX - start.clientX
    const isScrolling = offset.value === undefined && Math.abs(finger.clientY - start.clientY) > Math.abs(x)
    if (isScrolling) return letGo()
    offset.value = Math.max(0, Math.floor(FOLLOW_RATE * x))
    // Otherwise some browsers would also go back by themselves.
    if (event.cancelable) event.preventDefault()
  }

  function letGo() {
    start = undefined
    document.removeEventListener('touchmove', touchmove)
  }

  /** Ends the swipe, even if the finger still moves. */
  function cancel() {
    letGo()
    offset.value = undefined
  }

  function touchend({ type }: Event) {
    letGo()
    if (offset.value === undefined) return
    const closes = type === 'touchend' && offset.value > CLOSING_PX
    for (const layer of layers.value?.children ?? []) if (!closes || !layer.matches('.top')) settle(layer)
    offset.value = undefined
    if (closes) page.close()
  }
}

/** Moves the page back to its place. */
function settle(layer: Element) {
  const { transform } = getComputedStyle(layer)
  if (transform !== 'none') layer.animate({ transform: [transform, 'none'] }, { duration: TRANSITION_MS, easing: 'ease-out' })
}
