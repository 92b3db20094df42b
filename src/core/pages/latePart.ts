import { shallowRef, h, type Component } from 'vue'
import { useLater } from '../screen/useLater'

const FIRST_WAIT_MS = 2_000
const LONGEST_WAIT_MS = 60_000

/** A part of a screen whose code loads after the screen. Nothing shows until then. If it fails to load, it is loaded again. */
export const latePart = <T extends Component>(load: () => Promise<{ default: T }>) => ({
  setup() {
    const part = shallowRef<T>()
    const later = useLater()
    ask(FIRST_WAIT_MS)
    return () => part.value && h(part.value)

    function ask(waitMs: number) {
      load().then(({ default: code }) => (part.value = code), error => console.warn('A part failed to load', error))
      later(() => part.value || ask(Math.min(2 * waitMs, LONGEST_WAIT_MS)), waitMs)
    }
  },
}) as unknown as T
