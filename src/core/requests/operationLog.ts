import { getUuid } from '../values/ids'
import { auth } from '../session/session'
import { beforeSessionEnds } from '../session/sessionEnd'
import { send, type Answer, type Method } from './send'

const LOG_PATH = '/api/log-record/add-burial-log'
const QUIET_MS = 5_000
const TIME_LIMIT_MS = 15_000
const BATCH_SIZE = 10
/** While the log service fails, only the newest entries are kept. */
const LONGEST_QUEUE = 200

const actionTypes: Partial<Record<Method, number>> = { post: 1, delete: 2, put: 3 }
const loginLogPaths = [
  '/query/person/login/clientlogin',
  '/query/person/login/salesman-password-login',
  '/api/oauth/query/login/verifycodelogin',
  '/api/oauth/query/login/passwordlogin',
]

/** One write of the user, as the log service keeps it. */
interface BurialLogItem {
  id: string
  params?: string
  apiurl: string
  actionType?: number
}

/** The log service knows the user by the token that an item comes with. */
interface Entry {
  item: BurialLogItem
  token: () => string | undefined
}

/** The entries that still have to be sent, without those that are being sent now. */
let queue: Entry[] = []
let timer: ReturnType<typeof setTimeout> | undefined

/** Notes a write or a login call that one of the platform's services has answered. */
export function recordRequest({ method, path, payload }: { method: Method; path: string; payload?: unknown }, answer: Answer) {
  const actionType = actionTypes[method]
  if (/^https?:/i.test(path) || (!actionType && !loginLogPaths.includes(path))) return
  const item = { id: getUuid(), params: describe(payload), apiurl: path.replace(/^.*\/api/i, ''), actionType }
  const { token } = answer
  queue = [...queue, { item, token: actionType ? () => token : sessionOf(answer) }].slice(-LONGEST_QUEUE)
  clearTimeout(timer)
  if (queue.length < BATCH_SIZE) timer = setTimeout(flushLog, QUIET_MS)
  else flushLog()
}

/** A login call is logged under the session that it has opened; a refused one under none. */
function sessionOf({ body }: Answer): Entry['token'] {
  const userId = (body as { data?: { userId?: string } | null } | null)?.data?.userId
  return () => (userId && userId === auth.getUserId() ? auth.getToken() : undefined)
}

function flushLog() {
  const waiting = queue
  queue = []
  for (const token of new Set(waiting.map(entry => entry.token()))) void sendEntries(waiting.filter(entry => entry.token() === token), token)
}

beforeSessionEnds(flushLog)

/** Entries that could not be sent go with the next write of their session. */
async function sendEntries(entries: Entry[], token?: string) {
  const items = entries.map(({ item }) => item)
  const { body } = await send({ app: 'main', method: 'post', path: LOG_PATH, body: items, token: token ?? null, timeoutMs: TIME_LIMIT_MS })
  const isKept = (body as { success?: boolean } | undefined)?.success === true
  if (!isKept && token === auth.getToken()) queue = [...entries, ...queue].slice(-LONGEST_QUEUE)
}

const secretNames = /password|pwd|token|secret|commandcode/i
const privateNames = /^card$|idcard|idcode|cardno|bank(account|card|num)|(verif\w*|sms)code/i
/** An identity number, with 18 characters or the older 15. */
const identityNumber = /^\d{6}((19|20)\d{2}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3}[\dx]|\d{2}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3})$/i
/** Some services call the code from an SMS just `code`. */
const isSmsCode = (name: string, value: unknown) => /^code$/i.test(name) && /^[a-z\d]{4,8}$/i.test(String(value)) && /\d/.test(String(value))

/** The payload as text, without secrets and with personal numbers masked. */
function describe(payload: unknown): string | undefined {
  if (!payload || payload instanceof FormData) return undefined
  return JSON.stringify(payload, (name, value: unknown) => {
    if (secretNames.test(name)) return undefined
    return privateNames.test(name) || isSmsCode(name, value) || identityNumber.test(String(value)) ? '***' : value
  })
}
