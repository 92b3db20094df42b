import { toast, toastWithdrawal } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS, noConnection } from '../requests/failures'
import { explain, failed, type ApiResult, type Failure } from '../requests/results'
import { expiringStorage } from '../session/session'
import type { Host } from './host'

export const MAY_BE_DONE = '连接失败，可能已经提交，请先确认结果'
export const SEND_AGAIN = '上次提交可能已经成功，再次提交可能重复，是否继续？'
export const NOT_ALL_SENT = '提交成功，之后的修改尚未提交'

/** The `wentOn` of a new record, whose form can't stay: sent again, it would make a second. */
export function leaveHalfSent(host: Pick<Host, 'back'>) {
  toast(NOT_ALL_SENT)
  host.back()
}

/** What a write says about itself. The rest is the same for all. */
export interface WriteHow<Answer> {
  /** It names what shall be, or keeps its id, and does no harm twice. Any other goes again after a lost answer only when the user insists. */
  repeatable?: boolean
  /** What it is about, where a page writes for several rows: a doubt about one says nothing about the others. */
  subject?: string | number
  /** No screen shows whether it has arrived: who leaves after a lost answer and comes again is asked too. It needs a subject. */
  doubtOutlivesPage?: boolean
  /** By what two tries are the same, where the body has a new id each time. One that says something else is sent and seen through by itself. */
  content?: unknown
  /** It has gone through only where its `data` says so too: by being there, or by what is read of it here. */
  needsData?: boolean | ((data: NonNullable<Answer>) => unknown)
  /** Masks the screen while it is under way. */
  masks?: boolean
  /** Said of a refusal that gives no reason. */
  failure?: string
  /** After a success and after a lost answer: announce it, or load anew what shows it. */
  changed?: () => unknown
  /** After a lost answer alone: in place of `changed`, where `done` draws a success on the spot. */
  unsure?: () => unknown
  /** After a success, also a late one, and once however often it was sent. */
  done?: (data: Answer) => unknown
  /** What the user has entered: it may go on changing until the answer is there. */
  entered?: () => unknown
  /** In place of `done`, where he has. By default he is told that this wasn't sent, and the form stays. */
  wentOn?: (data: Answer) => unknown
  /** In place of telling the refusal. A lost answer is none. */
  refused?: (failure: Failure) => unknown
}

/** The tries that say the same, up to their success. */
interface Round {
  /** How many may have arrived without our knowing. */
  doubts: number
  isDone: boolean
  /** Takes back what was said of the last lost answer. */
  unsay?: () => unknown
}

/** How many tries about a subject may have arrived. */
type Counts = Partial<Record<string, number>>

const STORED_DOUBTS = 'writesInDoubt'
/** Stored for both applications, as a page of the sub-app takes its memory along. A logout empties it. What was sent is never in it. */
const lasting = {
  read: () => (expiringStorage.get(STORED_DOUBTS) ?? {}) as Counts,
  keep: (counts: Counts) => expiringStorage.set(STORED_DOUBTS, counts),
}

function countsOfPage() {
  let counts: Counts = {}
  return { read: () => counts, keep: (next: Counts) => void (counts = next) }
}

function judged(answer: ApiResult, { needsData }: WriteHow<never>): ApiResult {
  if (!answer.success || !needsData) return answer
  const hasGoneThrough = answer.data && (needsData === true || needsData(answer.data as never))
  return hasGoneThrough ? answer : { ...failed(answer.msg), data: answer.data }
}

/** The `write` of a page's host. It hands nothing back: what follows stands in `done`, where a late success finds it too. */
export function writer(host: Pick<Host, 'ask' | 'confirm' | 'waitFor'>): Host['write'] {
  const ofPage = countsOfPage()
  /** By what they say. */
  const rounds = new Map<string, Round>()
  /** Of what was entered here. */
  let newest: Round | undefined

  return async (endpoint: Endpoint<never>, body: unknown, how: WriteHow<never> = {}) => {
    const { read, keep } = how.doubtOutlivesPage ? lasting : ofPage
    const about = JSON.stringify([endpoint.path, how.subject])
    const content = about + JSON.stringify(how.content ?? body)
    const round = rounds.get(content) ?? { doubts: 0, isDone: false }
    if ((read()[about] || round.doubts) && !how.repeatable && !(await host.confirm({ message: SEND_AGAIN }))) return
    // The earlier one has answered while he was reading the question.
    if (round.isDone) return

    const count = (tries: number) => keep({ ...read(), [about]: Math.max(0, (read()[about] ?? 0) + tries) })
    const doubt = (tries: number) => {
      if (round.isDone) return
      round.doubts += tries
      count(tries)
    }
    const earlier = (read()[about] ?? 0) - round.doubts
    const entered = JSON.stringify(how.entered?.())
    if (how.entered) newest = round
    // The frame of its page may be gone before any answer is there, or has failed to come.
    if (how.doubtOutlivesPage) doubt(1)
    const sending = host.ask(endpoint, body as never)
    const answer = await (how.masks ? host.waitFor(sending) : sending)
    if (answer.success || !answer.lost) {
      if (how.doubtOutlivesPage) doubt(-1)
      return settle(answer)
    }
    if (round.isDone) return void how.changed?.()

    if (!how.doubtOutlivesPage) doubt(1)
    rounds.set(content, round)
    if (how.repeatable) explain(answer, noConnection)
    else toast(MAY_BE_DONE, FAILURE_SHOWN_MS)
    round.unsay = toastWithdrawal()
    void how.changed?.()
    void how.unsure?.()
    void answer.late?.then(late => {
      if (!late.success && late.lost) return
      doubt(-1)
      return settle(late)
    })

    async function settle(given: ApiResult) {
      const result = judged(given, how)
      if (result.success) void how.changed?.()
      if (round.isDone) return
      if (!result.success) {
        if (newest === round) newest = undefined
        return void (await (how.refused ? how.refused(result) : explain(result, how.failure ?? '提交失败')))
      }
      // He was asked about the earlier ones, and has gone on knowingly. Only the same once more is asked about again.
      count(-round.doubts - earlier)
      round.isDone = true
      round.unsay?.()
      if (rounds.get(content) === round) rounds.delete(content)
      // What he has entered since went with a newer try, which tells by itself how it stands.
      const isOvertaken = how.entered && (newest ?? round) !== round
      if (isOvertaken) return how.repeatable ? undefined : toast('提交成功')
      if (entered === JSON.stringify(how.entered?.())) await how.done?.(result.data as never)
      else await (how.wentOn ? how.wentOn(result.data as never) : toast(NOT_ALL_SENT))
    }
  }
}
