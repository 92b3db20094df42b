import { nextTick, shallowReactive, watch } from 'vue'
import { useLater } from '@/core/screen/useLater'

/** They fill the screen, and wait for nothing. */
const FIRST_ROWS = 6
/** So many follow unasked: a list of the usual length has no sketches for long. */
const READY_ROWS = 20
const AHEAD_PX = 1_000
/** Nobody reads at this speed. */
const FLICK_PX_PER_MS = 3
/** Above it a small jump passes unseen, and setting the position would stop an iPhone's glide. */
const READING_PX_PER_MS = 1
/** A flick's steps don't come with every frame. */
const FLICK_LINGERS_MS = 50

/**
 * Which rows of a long list are drawn, where each is heavy and they differ in height. In place of any other stands an
 * element about as high, with the row's id as `data-sketch`. So the list is as long as it will be, and a flick flies to
 * its end without drawing what it passes. Where it slows down, the rows in sight and just ahead follow, one to a frame.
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

  /** After the next frame, not in it: the page is laid out by then, and measuring it costs nothing. */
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

/** A row that comes in at the upper edge grows upwards. Most browsers see to that themselves; the iPhone's doesn't. */
async function keepStillBelow(sketch: HTMLElement, box: HTMLElement) {
  if (sketch.getBoundingClientRect().top >= box.getBoundingClientRect().top) return
  const below = () => box.scrollHeight - box.scrollTop
  const before = below()
  await nextTick()
  const moved = below() - before
  if (Math.abs(moved) > 1) box.scrollTop += moved
}

/** None above the screen: a row is never quite as high as its sketch, and would move what is being read. */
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
