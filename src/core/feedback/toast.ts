import './toast.css'

const SHOWN_MS = 2_000
let shown: { box: HTMLElement; timer: ReturnType<typeof setTimeout>; endsAt: number; next?: () => void } | undefined

/** One short message at the bottom of the screen. It replaces the one before, or `waits` until that one has been shown long enough. */
export function toast(text: string, durationMs = SHOWN_MS, waits = false) {
  if (!text) return
  const now = shownToast()
  if (now?.text === text && (waits || now.leftMs > durationMs)) return
  if (shown && waits) return void (shown.next = () => toast(text, durationMs))
  clearToast()
  const box = document.createElement('div')
  box.className = 'toast'
  box.setAttribute('role', 'status')
  box.textContent = text
  document.body.append(box)
  shown = { box, ...timed(durationMs) }
}

const timed = (durationMs: number) => ({ timer: setTimeout(end, durationMs), endsAt: performance.now() + durationMs })

function end() {
  // Nobody reads it while the app is in the background.
  if (document.hidden) return
  const next = shown?.next
  clearToast()
  next?.()
}

document.addEventListener('visibilitychange', () => {
  if (!shown || document.hidden) return
  clearTimeout(shown.timer)
  Object.assign(shown, timed(Math.max(SHOWN_MS, shown.endsAt - performance.now())))
})

/** Says why something can't be done, and returns false. */
export function refuse(reason: string): false {
  toast(reason)
  return false
}

export function clearToast() {
  if (!shown) return
  clearTimeout(shown.timer)
  shown.box.remove()
  shown = undefined
}

/** For a message that may turn out to be untrue. Returns a function that removes the present toast, but not a later one. */
export function toastWithdrawal() {
  const meant = shown
  return () => shown === meant && clearToast()
}

export const shownToast = () => shown && { text: shown.box.textContent, leftMs: shown.endsAt - performance.now() }
