import { watch } from 'vue'

/** Scrolls a bar so that its marked entry stands in the middle, and nothing else with it. */
export function useKeptInSight(bar: () => HTMLElement | null, marked: () => unknown) {
  watch([bar, marked], centre, { flush: 'post' })

  function centre() {
    const box = bar()
    const entry = box?.querySelector<HTMLElement>('[aria-selected=true]')
    if (!box || !entry) return
    box.scrollTo({ left: entry.offsetLeft - (box.clientWidth - entry.offsetWidth) / 2, top: entry.offsetTop - (box.clientHeight - entry.offsetHeight) / 2 })
  }
}
