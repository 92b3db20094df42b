import { onScopeDispose } from 'vue'

const HOLD_MS = 1_500

/**
 * Does something when an element is held for a while: `<h3 v-on="useLongpress(copyName)">`. Letting go doesn't count as a
 * tap then, and scrolling doesn't count as holding.
 */
export function useLongpress(act: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let held = false
  const release = () => clearTimeout(timer)
  onScopeDispose(release)

  return {
    pointerdown({ isPrimary }: PointerEvent) {
      if (!isPrimary) return
      held = false
      timer = setTimeout(() => {
        held = true
        act()
      }, HOLD_MS)
    },
    pointerup: release,
    pointerleave: release,
    pointercancel: release,
    contextmenu: (event: Event) => event.preventDefault(),
    click(event: Event) {
      if (held) event.stopPropagation()
    },
  }
}
