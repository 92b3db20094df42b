import { nextTick, watch } from 'vue'

const GUARD = 'guard'

/**
 * Lets the browser's back button close pages. While there is something to close, the app keeps one extra entry in the
 * browser's history. When the back button leaves it, a page closes, and the app goes forward to the same entry again. It
 * doesn't add a new one, as Chrome's back button skips entries that were added without a touch.
 */
export function guardBrowserBack(mayClose: () => boolean, close: () => void) {
  // A reload stays on the entry that it finds.
  let guarded = history.state === GUARD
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
    if (!guarded && anew) return putUp()
    isOwnMove = true
    // `history` also counts the steps of outside pages in frames, even of those that are gone, and tells nobody of them.
    if (window.navigation) window.navigation[guarded ? 'back' : 'forward']().committed?.catch(carryOnHere)
    else history.go(guarded ? -1 : 1)
  }

  function putUp() {
    guarded = true
    history.pushState(GUARD, '')
  }

  /** The other entry is gone, or a press has overtaken the move to it. */
  function carryOnHere() {
    history.replaceState(null, '')
    guarded = isOwnMove = false
    if (mayClose()) putUp()
  }
}
