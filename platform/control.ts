import { resetRecords } from './records'
import { need, type Call, type Reply, type Routes } from './service'
import { openSession, salesmen } from './stores/salesmen'

/** What the next answers to a path do instead of the usual. */
export interface Fault {
  path: string
  status?: number
  code?: number
  msg?: string
  /** Milliseconds. */
  delay?: number
  /** How many answers follow it; one when absent. */
  times?: number
}

let calls: object[] = []
let faults: Fault[] = []

export const recordCall = ({ method, path, query, headers, body }: Call) => void calls.push({ method, path, query, headers, body })

export function faultFor(path: string): { delay?: number; reply?: Reply } | undefined {
  const fault = faults.find(fault => fault.path === path)
  if (!fault) return undefined
  fault.times = (fault.times ?? 1) - 1
  if (fault.times < 1) faults = faults.filter(other => other !== fault)
  const { status, code, msg = '', delay } = fault
  const fails = status !== undefined || code !== undefined
  return { delay, reply: fails ? { status, body: { success: false, code: code ?? status, msg, data: null } } : undefined }
}

let lagMs = 0
/** The last answer to each read, and when it fell behind by a write. */
const answers = new Map<string, { body: unknown; outdatedAt?: number }>()

/** The real platform's read side learns of a write a little later. Until then, a read gets the answer that it had before. */
export function asKnownToReads({ method, path, query, body, user }: Call, reply: Reply): Reply {
  if (path.startsWith('/usecase/')) for (const answer of answers.values()) answer.outdatedAt ??= Date.now()
  if (!lagMs || !path.startsWith('/query/')) return reply
  const read = JSON.stringify([method, path, { ...query, _time: undefined }, body, user?.id])
  const last = answers.get(read)
  if (last?.outdatedAt && Date.now() < last.outdatedAt + lagMs) return { ...reply, body: last.body }
  answers.set(read, { body: JSON.parse(JSON.stringify(reply.body)) })
  return reply
}

/** For tests and for whoever tries the app; the real platform has none of these. */
export const controlRoutes: Routes = {
  'GET /__platform/requests': () => ({ body: calls }),
  'POST /__platform/reset': () => {
    calls = []
    faults = []
    lagMs = 0
    answers.clear()
    resetRecords()
    return { body: { success: true } }
  },
  'POST /__platform/session': () => ({ body: { token: openSession(salesmen.current[0]!) } }),
  'POST /__platform/lag': ({ body }) => {
    lagMs = Number(need(body, 'ms').ms)
    return { body: { success: true } }
  },
  'POST /__platform/faults': ({ body }) => {
    faults.push(...(body as Fault[]))
    return { body: { success: true } }
  },
}
