import { toast, toastWithdrawal } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS, noConnection } from '../requests/failures'
import { explain, failed, type ApiResult, type Failure } from '../requests/results'
import { expiringStorage } from '../session/session'
import { getUuid } from '../values/ids'
import type { Host } from './host'

export const MAY_BE_DONE = '连接失败，可能已经提交，请先确认结果'
export const SEND_AGAIN = '上次提交可能已经成功，再次提交可能重复，是否继续？'
const EARLIER_DONE = '上次提交已经成功'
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
  /** Those that may have arrived without our knowing. */
  doubts: Set<string>
  isDone: boolean
  /** Takes back what was said of the last lost answer. */
  unsay?: () => unknown
}

/** The tries that may have arrived, by what they are about. */
type Doubts = Partial<Record<string, readonly string[]>>

const STORED_DOUBTS = 'writesInDoubt'
/** Stored for both applications, as a page of the sub-app takes its memory along. A logout empties it. What was sent is never in it. */
const lasting = {
  read: () => (expiringStorage.get(STORED_DOUBTS) ?? {}) as Doubts,
  keep: (doubts: Doubts) => expiringStorage.set(STORED_DOUBTS, doubts),
}

function doubtsOfPage() {
  let doubts: Doubts = {}
  return { read: () => doubts, keep: (next: Doubts) => void (doubts = next) }
}

function judged(answer: ApiResult, { needsData }: WriteHow<never>): ApiResult {
  if (!answer.success || !needsData) return answer
  const hasGoneThrough = answer.data && (needsData === true || needsData(answer.data as never))
  return hasGoneThrough ? answer : { ...failed(answer.msg), data: answer.data }
}

/** The `write` of a page's host. It hands nothing back: what follows stands in `done`, where a late success finds it too. */
export function writer(host: Pick<Host, 'ask' | 'confirm' | 'waitFor'>): Host['write'] {
  const ofPage = doubtsOfPage()
  /** By what they say. */
  const rounds = new Map<string, Round>()
  /** Of what was entered here, by what it is about. */
  const newest = new Map<string, Round>()

  return async (endpoint: Endpoint<never>, body: unknown, how: WriteHow<never> = {}) => {
    const { read, keep } = how.doubtOutlivesPage ? lasting : ofPage
    const about = JSON.stringify([endpoint.path, how.subject])
    const inDoubt = () => read()[about] ?? []
    const content = about + JSON.stringify(how.content ?? body)
    const round = rounds.get(content) ?? { doubts: new Set(), isDone: false }
    const known = inDoubt()
    if ((known.length || round.doubts.size) && !how.repeatable && !(await host.confirm({ message: SEND_AGAIN }))) return
    // The earlier one has answered while he was reading the question.
    if (round.isDone) return

    const id = getUuid()
    const entered = JSON.stringify(how.entered?.())
    if (how.entered) newest.set(about, round)
    // The frame of its page may be gone before any answer is there, or has failed to come.
    if (how.doubtOutlivesPage) doubt()
    const sending = host.ask(endpoint, body as never)
    const answer = await (how.masks ? host.waitFor(sending) : sending)
    if (answer.success || !answer.lost) {
      clear([id])
      return settle(answer)
    }
    if (round.isDone) return void how.changed?.()

    if (!how.doubtOutlivesPage) doubt()
    rounds.set(content, round)
    if (how.repeatable) explain(answer, noConnection)
    else toast(MAY_BE_DONE, FAILURE_SHOWN_MS)
    round.unsay = toastWithdrawal()
    void how.changed?.()
    void how.unsure?.()
    void answer.late?.then(late => {
      if (!late.success && late.lost) return
      clear([id])
      return settle(late)
    })

    function doubt() {
      round.doubts.add(id)
      keep({ ...read(), [about]: [...inDoubt(), id] })
    }

    function clear(tries: readonly string[]) {
      round.doubts.delete(id)
      const left = inDoubt().filter(one => !tries.includes(one))
      keep({ ...read(), [about]: left.length ? left : undefined })
    }

    async function settle(given: ApiResult) {
      const result = judged(given, how)
      if (result.success) void how.changed?.()
      if (round.isDone) return
      if (!result.success) {
        if (newest.get(about) === round) newest.delete(about)
        return void (await (how.refused ? how.refused(result) : explain(result, how.failure ?? '提交失败')))
      }
      // He was asked about the earlier ones, and has gone on knowingly. Only the same once more is asked about again.
      clear([...known, ...round.doubts])
      round.isDone = true
      round.unsay?.()
      if (rounds.get(content) === round) rounds.delete(content)
      // What he has entered since went with a newer try, which tells by itself how it stands.
      const isOvertaken = how.entered && (newest.get(about) ?? round) !== round
      if (isOvertaken) return how.repeatable ? undefined : toast(EARLIER_DONE)
      if (entered === JSON.stringify(how.entered?.())) await how.done?.(result.data as never)
      else await (how.wentOn ? how.wentOn(result.data as never) : toast(NOT_ALL_SENT))
    }
  }
}
