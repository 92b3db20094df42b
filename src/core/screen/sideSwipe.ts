const FAR_PX = 60
/** A swipe that begins here is the way back. */
const EDGE_PX = 40

/** Hears a swipe across an element: `<div v-on="sideSwipe(turn)">`. To the left is a step forward. */
export function sideSwipe(turn: (step: 1 | -1) => void) {
  let from: Touch | undefined
  return {
    touchstartPassive: ({ touches }: TouchEvent) => void (from = touches.length === 1 && touches[0]!.clientX > EDGE_PX ? touches[0] : undefined),
    touchend({ changedTouches }: TouchEvent) {
      const to = changedTouches[0]
      if (!from || !to) return
      const across = to.clientX - from.clientX
      if (Math.abs(across) > Math.max(FAR_PX, 2 * Math.abs(to.clientY - from.clientY))) turn(across < 0 ? 1 : -1)
    },
  }
}
