import { getUuid } from '../values/ids'
import { beforeSessionEnds } from '../session/sessionEnd'
import { send, type Method } from './send'

const LOG_PATH = '/api/log-record/add-burial-log'
const QUIET_MS = 5_000
const BATCH_SIZE = 10
/** While the log service fails, the oldest entries make room. */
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

let queue: BurialLogItem[] = []
/** Those of the queue that are on their way. */
let sending: BurialLogItem[] = []
let timer: ReturnType<typeof setTimeout> | undefined

/** Notes a write or a login call that one of the platform's services has answered. */
export function recordRequest({ method, path, payload }: { method: Method; path: string; payload?: unknown }) {
  const actionType = actionTypes[method]
  if (!actionType && !loginLogPaths.includes(path)) return
  const item = { id: getUuid(), params: describe(payload), apiurl: path.replace(/^.*\/api/i, ''), actionType }
  queue = [...queue, item].slice(-LONGEST_QUEUE)
  if (queue.length < BATCH_SIZE) flushLater()
  else void flushLog()
}

function flushLater() {
  clearTimeout(timer)
  timer = setTimeout(() => void flushLog(), QUIET_MS)
}

/** Sends what is queued. What could not be sent goes with the next write. */
async function flushLog() {
  if (sending.length || !queue.length) return
  sending = queue
  const isKept = await sendItems(sending)
  if (isKept) queue = queue.filter(item => !sending.includes(item))
  sending = []
  if (isKept && queue.length) flushLater()
}

// The log service knows the user by the session's token: what is left would go out under the next one's name.
beforeSessionEnds(() => {
  const rest = queue.filter(item => !sending.includes(item))
  queue = []
  if (rest.length) void sendItems(rest)
})

async function sendItems(items: BurialLogItem[]): Promise<boolean> {
  const { body } = await send({ app: 'main', method: 'post', path: LOG_PATH, body: items })
  return (body as { success?: boolean } | undefined)?.success === true
}

const secretNames = /password|pwd|token|secret/i
const privateNames = /idcard|cardno|bank(account|card|num)|(verif\w*|sms)code/i
const identityNumber = /^\d{6}(19|20)\d{2}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3}[\dx]$/i

/** The payload as text, without secrets and with personal numbers masked. */
function describe(payload: unknown): string | undefined {
  if (!payload || payload instanceof FormData) return undefined
  return JSON.stringify(payload, (name, value: unknown) => {
    if (secretNames.test(name)) return undefined
    return privateNames.test(name) || identityNumber.test(String(value)) ? '***' : value
  })
}
