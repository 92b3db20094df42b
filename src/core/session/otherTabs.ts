import { auth, storageKeys } from './session'

/** All tabs of a browser share one stored session. When another ends it or logs in, this one starts afresh, or it would act under that name. */
export function followOtherTabs() {
  window.addEventListener('storage', ({ key }) => {
    // A first login that is half way has a token and no user yet, and is left alone.
    if (key === storageKeys.UserIdKey || (key === storageKeys.TokenKey && auth.getUserId())) location.reload()
  })
  // A page that the browser has put by for its back button hears nothing meanwhile.
  let leftWith: string | undefined
  window.addEventListener('pagehide', () => (leftWith = auth.getToken()))
  window.addEventListener('pageshow', ({ persisted }) => persisted && leftWith !== auth.getToken() && location.reload())
}
