import { nextTick, watch } from 'vue'

const GUARD = 'guard'

/**
 * Lets the browser's back button close pages. While there is something to close, one entry of the browser's history
 * stands guard; leaving it closes a page. It is then walked back to, not put up anew: Chrome's back button skips the
 * entries of a page that adds one without a touch.
 */
export function guardBrowserBack(mayClose: () => boolean, close: () => void) {
  let guarded = false
  let isOwnMove = false

  watch(mayClose, () => update({ anew: true }), { immediate: true })
  window.addEventListener('popstate', async ({ state }) => {
    const isUsers = !isOwnMove
    guarded = state === GUARD
    isOwnMove = true
    if (isUsers && !guarded) close()
    await nextTick()
    isOwnMove = false
    update()
  })

  function update({ anew = false } = {}) {
    if (isOwnMove || guarded === mayClose()) return
    if (!guarded && anew) {
      guarded = true
      return history.pushState(GUARD, '')
    }
    isOwnMove = true
    history.go(guarded ? -1 : 1)
  }
}
