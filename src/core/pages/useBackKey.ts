import { onScopeDispose } from 'vue'
import { useHost } from '../screen/useHost'
import { useIsThere } from '../screen/useIsThere'
import { closesFirstOnBack } from './backFirst'

/** For a page that asks before it is left: the back button does the same as its arrow, and a swipe doesn't close it. */
export function useBackKey(leave: () => unknown) {
  const { isOnTop } = useHost()
  const isThere = useIsThere()
  let forget = closesFirstOnBack(press, isOnTop)
  onScopeDispose(() => forget())

  async function press() {
    await leave()
    if (isThere()) forget = closesFirstOnBack(press, isOnTop)
  }
}
