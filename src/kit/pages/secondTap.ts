import './secondTap.css'

const SHIELDED_MS = 400
/** From the spot to each edge of the shield. */
const REACH_PX = 36
/** How long to watch: what a tap brings may need the server's answer. */
const WATCHED_MS = 5_000
/** Tells the page around a frame of a tap in the frame, which may close it and uncover the page. */
const TAP_IN_FRAME = 'tapinframe'

const CLOCK = /(\d+:)+\d+/
const CONTROLS = 'button, a, label, [role=button], [role=link]'
/** These go by themselves, and what is under them hasn't changed. */
const MASKS = '.tap-shield, .loading-mask, .loading-mask *, .layers'

let shield: HTMLElement | undefined
let lowering: ReturnType<typeof setTimeout> | undefined
let shielded = { x: 0, y: 0, until: 0 }
/** Set while the finger is down again on the spot of the last tap: the place, and what lay there. */
let pressed: ({ x: number; y: number } & Thing) | undefined
let lastTap: { x: number; y: number; stop: () => void } | undefined

/**
 * Protects against the second half of a double tap. If something else appears on the spot of a tap (a page, a step, the next
 * row, or what a sheet has covered), that spot takes no taps for a moment. A control that stays there, such as the plus
 * button of a stepper, takes taps as fast as they come.
 */
export function guardSecondTaps() {
  const onTap = (event: Event) => {
    const { target, clientX, clientY } = event as MouseEvent
    if (target === shield) return
    if (wasMeantForOther() || wasMadeOnShield(event as MouseEvent)) {
      event.preventDefault()
      return event.stopImmediatePropagation()
    }
    watchSpot(clientX, clientY)
    window.frameElement?.dispatchEvent(new MouseEvent(TAP_IN_FRAME, { clientX, clientY }))
  }
  // A click that comes from a key or a script has no position.
  addEventListener('click', event => event.detail && onTap(event), true)
  addEventListener(TAP_IN_FRAME, onTap, true)
  // If the shield appeared while the finger is down, it would get only half of that tap. So watching ends here.
  addEventListener('pointerdown', ({ target, x, y }) => {
    pressed = lastTap && Math.hypot(x - lastTap.x, y - lastTap.y) <= REACH_PX ? { x, y, ...thingAt(x, y) } : undefined
    if (target !== shield) lastTap?.stop()
  }, true)
  // A mouse wheel scrolls without `pointerdown`. What it moves to the spot has nothing to do with the tap.
  addEventListener('wheel', () => lastTap?.stop(), { capture: true, passive: true })
}

/** For a button that looks the same but now does something else, such as "下一步" on the next step. */
export function shieldLastTap() {
  if (!lastTap) return
  shield ??= madeShield()
  shielded = { x: lastTap.x, y: lastTap.y, until: performance.now() + SHIELDED_MS }
  Object.assign(shield.style, { left: `${lastTap.x}px`, top: `${lastTap.y}px` })
  document.documentElement.append(shield)
  clearTimeout(lowering)
  lowering = setTimeout(() => shield?.remove(), SHIELDED_MS)
}

/** On a busy phone, a tap that was made on the shield may arrive after the shield has gone. */
function wasMadeOnShield({ timeStamp, clientX, clientY }: MouseEvent) {
  const { x, y, until } = shielded
  return !shield?.isConnected && timeStamp < until && Math.max(Math.abs(clientX - x), Math.abs(clientY - y)) < REACH_PX
}

/** The page may change while the finger is down again. Its click would then go to whatever is there now, such as the next row. */
function wasMeantForOther() {
  const meant = pressed
  pressed = undefined
  return meant && differ(meant, thingAt(meant.x, meant.y))
}

function watchSpot(x: number, y: number) {
  lastTap?.stop()
  let before = thingAt(x, y)
  let frame = 0
  // At most once in each frame, as each look makes the browser lay out the page.
  const changes = new MutationObserver(() => (frame ||= requestAnimationFrame(look)))
  changes.observe(document.body, { subtree: true, childList: true, characterData: true, attributeFilter: ['class', 'style', 'inert'] })
  const limit = setTimeout(stop, WATCHED_MS)
  lastTap = { x, y, stop }

  function look() {
    cancelAnimationFrame(frame)
    frame = 0
    const now = thingAt(x, y)
    if (differ(now, before) && !hasHadItsWait(now, before)) shieldLastTap()
    before = now
  }

  function stop() {
    // On a busy phone, the second tap may come before the next frame.
    if (frame) look()
    changes.disconnect()
    clearTimeout(limit)
    lastTap = undefined
  }
}

type Thing = ReturnType<typeof thingAt>

/** A button with another text counts as another button, unless only its countdown has changed. */
const differ = (one: Thing, other: Thing) => one.element !== other.element || one.words !== other.words

/** While a sheet opens, taps hit only its cover, and the spot is shielded for that. It isn't shielded a second time when the sheet itself is there. */
const hasHadItsWait = (now: Thing, before: Thing) => now.element?.closest('.just-opened')?.parentElement === before.element

function thingAt(x: number, y: number) {
  const topmost = document.elementFromPoint(x, y)
  // `elementsFromPoint` is slower, as it also looks through the covered pages.
  const hit = topmost?.matches(MASKS) ? document.elementsFromPoint(x, y).find(element => !element.matches(MASKS)) : topmost
  const element = hit?.closest(CONTROLS) ?? hit
  return { element, words: element?.matches('button') ? element.textContent.replace(CLOCK, '') : '' }
}

function madeShield() {
  const made = Object.assign(document.createElement('div'), { className: 'tap-shield' })
  made.style.setProperty('--reach', `${REACH_PX}px`)
  // Otherwise a field that the first tap has focused would lose the keyboard.
  made.addEventListener('mousedown', event => event.preventDefault())
  return made
}
