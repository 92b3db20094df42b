import { nextTick, shallowReactive, watch } from 'vue'
import { useLater } from '@/core/screen/useLater'

/** These fill the first screen, and are drawn at once. */
const FIRST_ROWS = 6
/** These follow by themselves, so that a list of ordinary length soon has all its rows. */
const READY_ROWS = 20
const AHEAD_PX = 1_000
/** Above this speed nobody can read, so nothing is drawn. */
const FLICK_PX_PER_MS = 3
/** Above this speed the position isn't corrected: nobody sees a small jump, and a correction would stop the scrolling on an iPhone. */
const READING_PX_PER_MS = 1
/** While the list scrolls fast, not every frame has a scroll event. */
const FLICK_LINGERS_MS = 50

/**
 * Decides which rows of a long list are drawn, where rows take long to draw and differ in height. All others are replaced by
 * an empty element of about the same height, with the row's id as `data-sketch`. So the list has its full length, and a
 * fast scroll draws nothing on its way. When it slows down, the rows in sight and just ahead are drawn, one in each frame.
 */
export function useRowsInReach(ids: () => readonly string[], box: () => HTMLElement | null | undefined) {
  const drawn = shallowReactive(new Set<string>())
  const later = useLater()
  let isDue = false
  let last = { top: 0, at: 0, speed: 0 }
  let fliesUntil = 0

  watch(ids, all => {
    all.slice(0, FIRST_ROWS).forEach(id => drawn.add(id))
    lookAgain()
  }, { immediate: true })

  return { isDrawn: (id: string) => drawn.has(id), onScroll }

  function onScroll({ timeStamp: at }: Event) {
    const top = box()?.scrollTop ?? 0
    last = { top, at, speed: Math.abs(top - last.top) / Math.min(at - last.at, FLICK_LINGERS_MS) }
    if (last.speed > FLICK_PX_PER_MS) fliesUntil = at + FLICK_LINGERS_MS
    lookAgain()
  }

  /** After the next frame, not in it: then the page is laid out already, and measuring is cheap. */
  function lookAgain() {
    if (isDue) return
    isDue = true
    requestAnimationFrame(at => later(() => drawNext(at), 0))
  }

  function drawNext(frameAt: number) {
    isDue = false
    if (frameAt < fliesUntil) return lookAgain()
    const sketch = firstInReach(box())
    const id = sketch?.dataset.sketch ?? ids().slice(0, READY_ROWS).find(id => !drawn.has(id))
    if (id === undefined) return
    drawn.add(id)
    if (sketch && last.speed < READING_PX_PER_MS) void keepStillBelow(sketch, box()!)
    lookAgain()
  }
}

/** When a row above the screen is drawn, the rows in sight must not move. Most browsers do that by themselves, but not the iPhone's. */
async function keepStillBelow(sketch: HTMLElement, box: HTMLElement) {
  if (sketch.getBoundingClientRect().top >= box.getBoundingClientRect().top) return
  const below = () => box.scrollHeight - box.scrollTop
  const before = below()
  await nextTick()
  const moved = below() - before
  if (Math.abs(moved) > 1) box.scrollTop += moved
}

/** Rows above the screen aren't drawn: their height differs a little from the estimate, and would move what is being read. */
function firstInReach(box: HTMLElement | null | undefined) {
  if (!box) return
  const sketches = box.querySelectorAll<HTMLElement>('[data-sketch]')
  const { top, bottom } = box.getBoundingClientRect()
  let [from, to] = [0, sketches.length]
  while (from < to) {
    const middle = (from + to) >> 1
    if (sketches[middle]!.getBoundingClientRect().bottom > top) to = middle
    else from = middle + 1
  }
  const first = sketches[from]
  return first && first.getBoundingClientRect().top < bottom + AHEAD_PX ? first : undefined
}
