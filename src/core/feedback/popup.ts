import './popup.css'

let shown: HTMLElement | undefined

/** One line at the top of the screen, there until it is closed. Meanwhile no other text is shown. */
export const $popup = {
  show(text: string) {
    if (shown) return
    shown = document.createElement('div')
    shown.className = 'top-popup'
    shown.setAttribute('role', 'status')
    shown.textContent = text
    document.body.append(shown)
  },

  close() {
    shown?.remove()
    shown = undefined
  },
}
