import './secondTap.css'

const SHIELDED_MS = 400
/** From the spot to each edge of the shield. */
const REACH_PX = 36
/** What a tap brings may come with the server's answer. */
const WATCHED_MS = 5_000
/** Tells the page around a frame of a tap in it: the frame may close, and uncover that page. */
const TAP_IN_FRAME = 'tapinframe'

const CLOCK = /(\d+:)+\d+/
const CONTROLS = 'button, a, label, [role=button], [role=link]'
/** They pass, and leave what is under them as it was. */
const MASKS = '.tap-shield, .loading-mask, .loading-mask *, .layers'

let shield: HTMLElement | undefined
let lowering: ReturnType<typeof setTimeout> | undefined
let shielded = { x: 0, y: 0, until: 0 }
/** Where the finger is down on the last tap's spot again, and on what. */
let pressed: ({ x: number; y: number } & Thing) | undefined
let lastTap: { x: number; y: number; stop: () => void } | undefined

/**
 * Watches the spot of each tap. Whatever comes to lie there in place of what was tapped (a page, a step, the next row,
 * what a sheet has hidden) is shielded for a moment, in that spot alone. A control that stays, as a stepper's does,
 * takes taps as fast as they come.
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
  // A click that a key or a script has made has no spot.
  addEventListener('click', event => event.detail && onTap(event), true)
  addEventListener(TAP_IN_FRAME, onTap, true)
  // A shield that rose under a finger which is already down would take half of its tap.
  addEventListener('pointerdown', ({ target, x, y }) => {
    pressed = lastTap && Math.hypot(x - lastTap.x, y - lastTap.y) <= REACH_PX ? { x, y, ...thingAt(x, y) } : undefined
    if (target !== shield) lastTap?.stop()
  }, true)
  // A wheel scrolls without one. What it brings to the spot is no answer to the tap, and each look costs a layout.
  addEventListener('wheel', () => lastTap?.stop(), { capture: true, passive: true })
}

/** For a control that stays as it is and now means something else, such as "下一步" on the next step. */
export function shieldLastTap() {
  if (!lastTap) return
  shield ??= madeShield()
  shielded = { x: lastTap.x, y: lastTap.y, until: performance.now() + SHIELDED_MS }
  Object.assign(shield.style, { left: `${lastTap.x}px`, top: `${lastTap.y}px` })
  document.documentElement.append(shield)
  clearTimeout(lowering)
  lowering = setTimeout(() => shield?.remove(), SHIELDED_MS)
}

/** A busy phone may lower the shield before it hands on a tap that has been waiting. */
function wasMadeOnShield({ timeStamp, clientX, clientY }: MouseEvent) {
  const { x, y, until } = shielded
  return !shield?.isConnected && timeStamp < until && Math.max(Math.abs(clientX - x), Math.abs(clientY - y)) < REACH_PX
}

/** The first tap's answer may come while the finger is down again: its click would go to the row that has moved up. */
function wasMeantForOther() {
  const meant = pressed
  pressed = undefined
  return meant && differ(meant, thingAt(meant.x, meant.y))
}

function watchSpot(x: number, y: number) {
  lastTap?.stop()
  let before = thingAt(x, y)
  let frame = 0
  // Once a frame: each look costs a layout.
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
    // A busy phone may bring the second tap before the frame.
    if (frame) look()
    changes.disconnect()
    clearTimeout(limit)
    lastTap = undefined
  }
}

type Thing = ReturnType<typeof thingAt>

/** A button with other words is another button, but not one whose clock runs on. */
const differ = (one: Thing, other: Thing) => one.element !== other.element || one.words !== other.words

/** While a sheet or a question opens, only its cover can be hit. That was shielded; the sheet isn't again, at whatever changes next. */
const hasHadItsWait = (now: Thing, before: Thing) => now.element?.closest('.just-opened')?.parentElement === before.element

function thingAt(x: number, y: number) {
  const topmost = document.elementFromPoint(x, y)
  // All that lies at a spot takes longer to find, as it goes through the covered pages too.
  const hit = topmost?.matches(MASKS) ? document.elementsFromPoint(x, y).find(element => !element.matches(MASKS)) : topmost
  const element = hit?.closest(CONTROLS) ?? hit
  return { element, words: element?.matches('button') ? element.textContent.replace(CLOCK, '') : '' }
}

function madeShield() {
  const made = Object.assign(document.createElement('div'), { className: 'tap-shield' })
  made.style.setProperty('--reach', `${REACH_PX}px`)
  // The field that the first tap has brought keeps the keyboard.
  made.addEventListener('mousedown', event => event.preventDefault())
  return made
}
