import type { ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A mailing or an application may have changed, and no step will lead to its list afresh. */
    documentsChanged: object
  }
}

/** Waits for a change. The lists hear of one whose answer was lost, or came after the user had left. */
export async function waitForChange<T>(host: Host, asked: Promise<ApiResult<T>>) {
  const answer = await host.waitFor(asked)
  if (answer.success ? !host.isOnTop() : answer.lost) host.announce('documentsChanged', {})
  return answer
}
