import { toast, toastWithdrawal } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS, noConnection } from '../requests/failures'
import { explain, failed, type ApiResult, type Failure } from '../requests/results'
import { beforeSessionEnds } from '../session/sessionEnd'
import type { Host } from './host'

export const MAY_BE_DONE = '连接失败，可能已经提交，请先确认结果'
export const SEND_AGAIN = '上次提交可能已经成功，再次提交可能重复，是否继续？'

/** What a write says about itself. The rest is the same for all. */
export interface WriteHow<Answer> {
  /** It names what shall be, or keeps its id, and does no harm twice. Any other goes again after a lost answer only when the user insists. */
  repeatable?: boolean
  /** What it is about, where a page writes for several rows: a doubt about one says nothing about the others. */
  subject?: string | number
  /** No screen shows whether it has arrived: who leaves after a lost answer and comes again is asked too. */
  doubtOutlivesPage?: boolean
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
  /** In place of telling the refusal. A lost answer is none. */
  refused?: (failure: Failure) => unknown
}

/** The tries of one write, up to its success. */
interface Round {
  /** How many may have arrived without our knowing. */
  doubts: number
  isDone: boolean
  /** Takes back what was said of the last lost answer. */
  unsay?: () => unknown
}

const doubtsOfSession = new Map<string, Round>()
beforeSessionEnds(() => doubtsOfSession.clear())

function judged(answer: ApiResult, { needsData }: WriteHow<never>): ApiResult {
  if (!answer.success || !needsData) return answer
  const hasGoneThrough = answer.data && (needsData === true || needsData(answer.data as never))
  return hasGoneThrough ? answer : { ...failed(answer.msg), data: answer.data }
}

/** The `write` of a page's host. It hands nothing back: what follows stands in `done`, where a late success finds it too. */
export function writer(host: Pick<Host, 'ask' | 'confirm' | 'waitFor'>): Host['write'] {
  const doubtsOfPage = new Map<string, Round>()

  return async (endpoint: Endpoint<never>, body: unknown, how: WriteHow<never> = {}) => {
    const inDoubt = how.doubtOutlivesPage ? doubtsOfSession : doubtsOfPage
    const key = JSON.stringify([endpoint.path, how.subject ?? (how.repeatable && body)])
    const round = inDoubt.get(key) ?? { doubts: 0, isDone: false }
    if (round.doubts && !how.repeatable && !(await host.confirm({ message: SEND_AGAIN }))) return
    // The earlier one has answered while he was reading the question.
    if (round.isDone) return

    const sending = host.ask(endpoint, body as never)
    const answer = await (how.masks ? host.waitFor(sending) : sending)
    if (answer.success || !answer.lost) return settle(answer)
    if (round.isDone) return void how.changed?.()

    round.doubts++
    inDoubt.set(key, round)
    if (how.repeatable) explain(answer, noConnection)
    else toast(MAY_BE_DONE, FAILURE_SHOWN_MS)
    round.unsay = toastWithdrawal()
    void how.changed?.()
    void how.unsure?.()
    void answer.late?.then(late => {
      if (!late.success && late.lost) return
      round.doubts--
      return settle(late)
    })

    async function settle(given: ApiResult) {
      const result = judged(given, how)
      if (result.success) void how.changed?.()
      if (round.isDone) return
      if (!result.success) return void (await (how.refused ? how.refused(result) : explain(result, how.failure ?? '提交失败')))
      round.isDone = true
      round.unsay?.()
      if (inDoubt.get(key) === round) inDoubt.delete(key)
      await how.done?.(result.data as never)
    }
  }
}
