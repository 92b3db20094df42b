import { auth, storageKeys } from './session'

/** All tabs of a browser share one stored session. When another tab logs out or in, this one starts again. It would otherwise act under the other name. */
export function followOtherTabs() {
  window.addEventListener('storage', ({ key }) => {
    // During the first login there is a token but no user yet. That login must not be disturbed.
    if (key !== storageKeys.UserIdKey && !(key === storageKeys.TokenKey && auth.getUserId())) return
    // What found no room in the shared storage belongs to the session that has ended.
    sessionStorage.clear()
    location.reload()
  })
  // A page that the browser keeps for its back button gets no events meanwhile.
  let leftWith: string | undefined
  window.addEventListener('pagehide', () => (leftWith = auth.getToken()))
  window.addEventListener('pageshow', ({ persisted }) => persisted && leftWith !== auth.getToken() && location.reload())
}
