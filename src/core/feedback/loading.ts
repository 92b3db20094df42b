import './loading.css'

const LONGEST_MS = 5_000
/** Those who are waiting. */
const waits = new Set<{ passable: boolean }>()
let mask: HTMLElement | undefined

/** The mask over the whole screen while something must be waited for. A screen asks for it by its host's `waitFor`. */
export const loading = {
  /** Returns a function that ends this wait. The mask goes when no wait is left. */
  show({ duration = LONGEST_MS, passable = false }: { duration?: number; passable?: boolean } = {}): () => void {
    const wait = { passable }
    const timer = setTimeout(end, duration)
    waits.add(wait)
    draw()
    return end

    function end() {
      clearTimeout(timer)
      if (waits.delete(wait)) draw()
    }
  },

  /** Ends all waits: another page has come. */
  hide() {
    waits.clear()
    draw()
  },
}

function draw() {
  if (!waits.size) {
    mask?.remove()
    mask = undefined
    return
  }
  if (!mask) {
    mask = document.body.appendChild(document.createElement('div'))
    mask.setAttribute('role', 'progressbar')
    mask.setAttribute('aria-label', '加载中')
    mask.append(document.createElement('i'))
  }
  mask.className = [...waits].every(({ passable }) => passable) ? 'loading-mask passable' : 'loading-mask'
}
