import { toast } from '../feedback/toast'

const ON_ITS_WAY = '正在提交，请稍候'
/** The arrow, another tab, the cross of a sheet, "取消": these leave everything as it was entered. */
const WAYS_OUT = '.way-out, .van-picker__cancel'
/** A tap on one of these changes what was entered, as typing does. */
const ENTERING = '[role=dialog] button, [role=radio], [role=switch], [aria-pressed], .enters'

/** How often the user has entered something, by page. */
const edits = new Map<string, number>()
export const editsOn = (pageId: number | string) => edits.get(String(pageId)) ?? 0

export const countEdit = (pageId: number | string) => void edits.set(String(pageId), editsOn(pageId) + 1)

/** For a control that fills a form without the browser's knowledge, such as a picture that has arrived. */
export const tellOfEdit = (control: Element | null) => void control?.dispatchEvent(new Event('change', { bubbles: true }))

export function putKeyboardAway() {
  const field = document.activeElement
  if (field?.matches('input, textarea')) (field as HTMLElement).blur()
}

/** The field in which a text is still being composed, as Chinese is. */
let composing: HTMLElement | undefined
document.addEventListener('compositionstart', ({ target }) => (composing = target as HTMLElement), true)
document.addEventListener('compositionend', () => (composing = undefined), true)
// Not every browser ends it by itself before the tap that sends the form.
document.addEventListener('mousedown', ({ target }) => composing?.contains(target as Node) || composing?.blur(), true)

/**
 * While a page is `sending`, and where a part of it is `stale`, nothing can be tapped or typed, not even with a keyboard
 * or a screen reader. Scrolling and the ways out still work. The attribute `inert` would stop those too.
 */
for (const type of ['mousedown', 'click', 'keydown', 'beforeinput', 'input', 'change']) document.addEventListener(type, feel, true)

function feel(event: Event) {
  const target = event.target as Element
  // These tell of what is in the form already: also of a picture or a composed text that comes while the page is held.
  const isEntered = event.type === 'input' || event.type === 'change'
  if (!isEntered && target.closest(WAYS_OUT)) return
  // A tab only changes what is shown, so it also works where that is out of date.
  const held = !isEntered && target.closest(target.closest('[role=tab]') ? '.sending' : '.sending, .stale')
  if (held) return hold(event, held)
  const page = target.closest<HTMLElement>('[data-page]')?.dataset.page
  if (page && (isEntered || (event.type === 'click' && target.closest(ENTERING)))) countEdit(page)
}

function hold(event: Event, held: Element) {
  if (event instanceof KeyboardEvent && !['Enter', ' '].includes(event.key)) return
  event.preventDefault()
  event.stopPropagation()
  if (event.type === 'click' && held.matches('.sending')) toast(ON_ITS_WAY)
}
