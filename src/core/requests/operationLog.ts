import { getUuid } from '../ids'
import { beforeSessionEnds } from '../sessionEnd'
import { send, type Method } from './send'

const LOG_PATH = '/api/log-record/add-burial-log'
const RECORD_DELAY_MS = 150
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
let timer: ReturnType<typeof setTimeout> | undefined
let flushing = false

/** Notes a write or a login call that the server has answered. */
export function recordRequest({ method, path, payload }: { method: Method; path: string; payload?: unknown }) {
  const actionType = actionTypes[method]
  if (!actionType && !loginLogPaths.includes(path)) return
  const item = { id: getUuid(), params: describe(payload), apiurl: path.replace(/^.*\/api/i, ''), actionType }
  setTimeout(() => {
    queue = [...queue, item].slice(-LONGEST_QUEUE)
    if (queue.length >= BATCH_SIZE) void flushLog()
    else flushLater()
  }, RECORD_DELAY_MS)
}

beforeSessionEnds(flushLog)

function flushLater() {
  clearTimeout(timer)
  timer = setTimeout(() => void flushLog(), QUIET_MS)
}

/** Sends what is queued. What came in meanwhile, or could not be sent, goes with the next flush. */
async function flushLog() {
  if (flushing || !queue.length) return
  flushing = true
  const batch = queue
  const { body } = await send({ app: 'main', method: 'post', path: LOG_PATH, body: batch })
  flushing = false
  if (!(body as { success?: boolean } | undefined)?.success) return
  queue = queue.filter(item => !batch.includes(item))
  if (queue.length) flushLater()
}

const secretNames = /password|pwd|token|secret|signature/i
const privateNames = /(verify|sms|auth|check|valid)\w*code|id_?card|identity|bank\w*(no|num|card|account)|card_?no/i
const identityNumber = /^\d{6}(19|20)\d{2}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3}[\dx]$/i

/** The payload as text, without secrets and with personal numbers masked. */
function describe(payload: unknown): string | undefined {
  if (!payload || payload instanceof FormData) return undefined
  return JSON.stringify(payload, (name, value: unknown) => {
    if (secretNames.test(name)) return undefined
    const isPrivate = privateNames.test(name) || identityNumber.test(String(value))
    return isPrivate && value !== null && typeof value !== 'object' ? '***' : value
  })
}
