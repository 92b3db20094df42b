/*
 * Slides or fades a layer between its start keyframe and its resting place. The promise resolves
 * when the motion is over, or at once where there is none, so a caller can wait for it before
 * taking the layer away.
 */
import type { Transition } from './screens'

export const TRANSITION_MS = 300

/** Where a layer comes from; it leaves the way it came. */
const starts: Record<Transition, Keyframe | undefined> = {
  pageIn: { transform: 'translateX(100%)' },
  fade: { opacity: 0 },
  fadeUp: { opacity: 0, transform: 'translateY(40px)' },
  rightIn: { opacity: 0, transform: 'translateX(100%)' },
  bottomIn: { transform: 'translateY(100%)' },
  topIn: { opacity: 0, transform: 'translateY(-100%)' },
  list: { opacity: 0, transform: 'translateY(20px)' },
  none: undefined,
}

const shown: Keyframe = { opacity: 1, transform: 'none' }

export function moveLayer(layer: Element, anim: Transition, direction: 'in' | 'out', from?: Keyframe): Promise<unknown> {
  const start = starts[anim]
  const still = !start || !layer.animate || matchMedia('(prefers-reduced-motion: reduce)').matches
  if (still) return Promise.resolve()
  // A layer that a finger has already moved leaves from `from`; starting at `shown` would make it
  // jump back first.
  const frames = direction === 'in' ? [start, shown] : [from ?? shown, start]
  // `finished` rejects when an animation is cancelled. The catch makes that an ordinary end.
  return layer.animate(frames, { duration: TRANSITION_MS, easing: 'cubic-bezier(0.2, 0.7, 0.3, 1)' }).finished.catch(() => {})
}
