/*
 * Asks the chat service for its sessions with a signed request and gives the unread count as a
 * successful result. Without an address, account or secret it sends nothing and gives 0.
 */
import { formateDatetime } from '@/core/values/dates'
import type { Host } from '@/core/screen/host'
import { read } from '@/core/requests/endpoints'
import { succeeded, type ApiResult } from '@/core/requests/results'
import { auth } from '@/core/session/session'
import { settings } from '@/core/settings'

interface SessionList {
  list?: { undealCount?: number }[]
}

/** How many answers of the customer service the salesman has not read; none where the chat can't be asked. */
export async function countChats(host: Host): Promise<ApiResult<number>> {
  const { webChatUrl: url, webChatAccount: account, webChatSecret: secret } = settings
  const count = url && account && secret ? await ask() : 0
  return succeeded(count)

  async function ask(): Promise<number> {
    const { default: md5 } = await import('blueimp-md5')
    // The signature and the body must carry this same value, so it is taken once.
    const _time = formateDatetime(new Date(), 'YYYYMMDDHHmmss')
    const sig = md5(account + secret + _time).toUpperCase()
    const path = `${url}/v20210827/webChat/getUserIdSessionList/${account}?sig=${sig}`
    const answer = await host.ask(read<object>(path, { by: 'post', quiet: true }), { _time, userId: auth.getContactsId() })
    // Reads the first session alone. A missing or empty list gives 0.
    return (answer as SessionList).list?.[0]?.undealCount ?? 0
  }
}
