/*
 * Builds a modal box in the DOM and answers with a promise. confirm and alert both go through
 * show, where a cancel button appears only if there is a cancelText. The buttons, the back button
 * and `gone` all end in settle, which gives up the back entry, removes the cover and resolves.
 */
import { closesFirstOnBack } from '../pages/backFirst'
import { textOf, type Line } from '../values/segments'
import './dialog.css'

export interface Question {
  title?: string
  /** "\n" begins a new line. */
  message: Line
  confirmText?: string
  cancelText?: string
}

/** Asks the user. False after a cancel or the back button, and when `gone` resolves: then the question closes by itself. */
export const confirm = (question: Question, gone?: Promise<void>): Promise<boolean> => show({ cancelText: '取消', ...question }, gone)

/** Tells the user something that must be read; resolves when it was. */
export const alert = async (notice: Omit<Question, 'cancelText'>): Promise<void> => void (await show(notice))

function show({ title = '提示', message, confirmText = '确认', cancelText }: Question, gone?: Promise<void>): Promise<boolean> {
  const cover = element('div', 'dialog-cover')
  const box = cover.appendChild(element('div', 'dialog just-opened'))
  box.setAttribute('role', 'alertdialog')
  box.setAttribute('aria-modal', 'true')
  // The default title replaces only undefined; with an empty title, the message names the dialog
  // for screen readers.
  box.setAttribute('aria-label', title || textOf(message))
  box.append(element('h2', 'dialog-title', title), drawn(message))
  const buttons = box.appendChild(element('div', 'dialog-buttons'))

  return new Promise(resolve => {
    const leaveBack = closesFirstOnBack(() => settle(false))
    void gone?.then(() => settle(false))
    if (cancelText) offer(cancelText, false, 'dialog-cancel')
    const main = offer(confirmText, true, 'dialog-confirm')
    document.body.append(cover)
    // Focus works only once the cover is in the document.
    main.focus({ preventScroll: true })

    function offer(text: string, answer: boolean, look: string) {
      const button = buttons.appendChild(element('button', look, text))
      button.type = 'button'
      button.addEventListener('click', () => settle(answer))
      return button
    }

    // Can run again when `gone` resolves after a tap. Removing a detached cover and resolving a
    // settled promise do nothing, so the first answer stands.
    function settle(answer: boolean) {
      leaveBack()
      cover.remove()
      resolve(answer)
    }
  })
}

/**
 * A string becomes one text node, segments a span each with `look` as class; neither is parsed as
 * HTML.
 */
function drawn(message: Line): HTMLElement {
  const paragraph = element('p', 'dialog-message')
  paragraph.append(...(typeof message === 'string' ? [message] : message.map(({ text, look }) => element('span', look ?? '', text))))
  return paragraph
}

function element<K extends keyof HTMLElementTagNameMap>(tag: K, className: string, text = ''): HTMLElementTagNameMap[K] {
  const made = document.createElement(tag)
  made.className = className
  made.textContent = text
  return made
}
