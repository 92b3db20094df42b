import { toValue, type MaybeRefOrGetter, type Ref } from 'vue'

const FAR_ENOUGH_PX = 70
/** A swipe that begins this close to the left edge goes back a page. */
const EDGE_PX = 40

/** A swipe across the content below tabs changes to the next or the previous tab. */
export function tabSwipe<V>(chosen: Ref<V>, tabs: MaybeRefOrGetter<readonly V[]>) {
  let from: Touch | undefined
  return {
    begin: ({ touches }: TouchEvent) => void (from = touches.length === 1 ? touches[0] : undefined),
    end({ changedTouches: [to] }: TouchEvent) {
      if (!from || !to || from.clientX < EDGE_PX) return
      const across = from.clientX - to.clientX
      if (Math.abs(across) < Math.max(FAR_ENOUGH_PX, 2 * Math.abs(from.clientY - to.clientY))) return
      const values = toValue(tabs)
      chosen.value = values[values.indexOf(chosen.value) + Math.sign(across)] ?? chosen.value
    },
  }
}
