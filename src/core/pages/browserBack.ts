import { nextTick, watch } from 'vue'

/**
 * Lets the browser's back button close pages. While there is something to close, one entry of the browser's history
 * stands guard; going back to it closes a page and puts the guard up again.
 */
export function guardBrowserBack(mayClose: () => boolean, close: () => void) {
  let guarded = false
  let takingDown = false

  watch(mayClose, update, { immediate: true })
  window.addEventListener('popstate', async () => {
    guarded = false
    if (takingDown) takingDown = false
    else close()
    await nextTick()
    update()
  })

  function update() {
    if (takingDown || guarded === mayClose()) return
    if (guarded) {
      takingDown = true
      history.back()
    } else {
      guarded = true
      history.pushState(null, '')
    }
  }
}
