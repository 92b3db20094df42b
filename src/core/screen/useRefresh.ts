import { toast } from '../feedback/toast'
import { useHost } from './useHost'

/** For the pull on a page with several parts: loads all of them again, and says so if all have come. */
export function useRefresh(...parts: { reload: () => Promise<boolean> }[]) {
  const host = useHost()
  return async () => {
    const answers = await Promise.all(parts.map(part => part.reload()))
    if (answers.every(Boolean) && host.isOnTop()) toast('刷新成功')
  }
}
