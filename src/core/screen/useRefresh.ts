import { toast } from '../feedback/toast'
import { useHost } from './useHost'

/** The pull on a page of several parts: all load anew, and it has succeeded only when all of them came. */
export function useRefresh(...parts: { reload: () => Promise<boolean> }[]) {
  const host = useHost()
  return async () => {
    const answers = await Promise.all(parts.map(part => part.reload()))
    if (answers.every(Boolean) && host.isOnTop()) toast('刷新成功')
  }
}
