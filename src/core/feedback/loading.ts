import './loading.css'

const LONGEST_MS = 5_000
let mask: HTMLElement | undefined
let timer: ReturnType<typeof setTimeout> | undefined

/** The mask over the whole screen while something must be waited for. One `hide` ends it, however often it was shown. */
export const loading = {
  show({ duration = LONGEST_MS, passable = false }: { duration?: number; passable?: boolean } = {}) {
    clearTimeout(timer)
    timer = setTimeout(loading.hide, duration)
    if (!passable) mask?.classList.remove('passable')
    if (mask) return
    mask = document.createElement('div')
    mask.className = passable ? 'loading-mask passable' : 'loading-mask'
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
