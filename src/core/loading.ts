import './loading.css'

const LONGEST_MS = 5_000
let mask: HTMLElement | undefined
let timer: ReturnType<typeof setTimeout> | undefined

/** The mask over the whole screen while something must be waited for. One `hide` ends it, however often it was shown. */
export const loading = {
  show({ duration = LONGEST_MS }: { duration?: number } = {}) {
    clearTimeout(timer)
    timer = setTimeout(loading.hide, duration)
    if (mask) return
    mask = document.createElement('div')
    mask.className = 'loading-mask'
    mask.setAttribute('role', 'progressbar')
    mask.setAttribute('aria-label', '加载中')
    mask.append(document.createElement('i'))
    document.body.append(mask)
  },

  hide() {
    clearTimeout(timer)
    mask?.remove()
    mask = undefined
  },
}
