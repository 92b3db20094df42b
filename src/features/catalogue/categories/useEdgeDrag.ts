import type { Move } from './tree'

/** Listeners for a scrolling box. A drag up or down that begins at its end or its top, and leads beyond it, counts once. */
export function useEdgeDrag(dragged: (way: Move['way']) => void, enoughPx = 50) {
  let from: { x: number; y: number; atTop: boolean; atEnd: boolean } | undefined

  return {
    touchstartPassive({ touches, currentTarget }: TouchEvent) {
      const { scrollTop, scrollHeight, clientHeight } = currentTarget as HTMLElement
      const finger = touches.length === 1 ? touches[0] : undefined
      from = finger && { x: finger.clientX, y: finger.clientY, atTop: scrollTop <= 0, atEnd: scrollHeight - scrollTop - 1 <= clientHeight }
    },

    touchend({ changedTouches: [finger] }: TouchEvent) {
      const start = from
      from = undefined
      if (!start || !finger) return
      const down = finger.clientY - start.y
      if (Math.abs(down) < Math.max(enoughPx, Math.abs(finger.clientX - start.x))) return
      if (down > 0 ? start.atTop : start.atEnd) dragged(down > 0 ? 'back' : 'forward')
    },
  }
}
