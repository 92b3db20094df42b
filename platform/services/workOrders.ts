/*
 * Gives the app a user id signed together with the time, and plays the outside page that computes
 * the signature again and compares it.
 */
import { createHash } from 'node:crypto'
import { plainPage } from '../outsidePages'
import { need, ok, type Routes } from '../service'

const KEY = 'local'

const signedOnPhone = (timestamp: string) => createHash('md5').update(KEY + timestamp).digest('hex').toUpperCase()
const sign = (userId: string, timestamp: string) => createHash('sha256').update(`${userId}/${timestamp}`).digest('hex').slice(0, 32)

export const routes: Routes = {
  'GET /query/person/electricity-system/sign-info': ({ user }) => {
    const timestamp = String(Date.now())
    return ok({ userId: user!.id, sign: sign(user!.id, timestamp), timestamp })
  },
  /** Stands in for the outside work-order service. */
  'GET /app/ticket': ({ query }) => {
    const { UserId, Sign, Timestamp } = need(query, 'UserId', 'Sign', 'Timestamp')
    // Two forms pass: the SHA-256 one over id and time, or the MD5 one, which needs a timestamp of
    // exactly 14 digits. `Date.now()` gives 13, so a link from the route above passes by the
    // first.
    const isGenuine = Sign === sign(UserId, Timestamp) || (/^\d{14}$/.test(Timestamp) && Sign === signedOnPhone(Timestamp))
    return isGenuine ? plainPage('工单', '<p>暂无未处理的工单</p>') : plainPage('签名无效', '')
  },
}
