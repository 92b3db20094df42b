import { nextTick } from 'vue'
import type { Question } from '../feedback/dialog'
import { toast, toastWithdrawal } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS, noConnection } from '../requests/failures'
import { explain, failed, type ApiResult, type Failure } from '../requests/results'
import { getUuid } from '../values/ids'
import { hashOf, hasSucceeded, lastingTries, triesOfPage, type Try } from './tries'

export const MAY_BE_DONE = '连接失败，可能已经提交，请先确认结果'
export const SEND_AGAIN = '上次提交可能已经成功，再次提交可能重复，是否继续？'
const DONE = '提交成功'
const EARLIER_DONE = '上次提交已经成功'
/** The app knows that he has typed or tapped something since, but not whether he has taken it back. */
export const NOT_ALL_SENT = '上次提交已经成功，之后如有修改，尚未提交'

/** What a write says about itself. The rest is the same for all. */
export interface WriteHow<Answer> {
  /** It does no harm twice, as it names what shall be, or keeps its id. Any other goes again after a lost answer only when the user insists. */
  repeatable?: boolean
  /** What it is about, where a page writes for several rows: a doubt about one says nothing about the others. */
  subject?: string | number
  /** No screen shows whether it has arrived: who leaves after a lost answer and comes again is asked too. It needs a subject. */
  doubtOutlivesPage?: boolean
  /** It has gone through only where its `data` says so too: by being there, or by what is read of it here. */
  needsData?: boolean | ((data: NonNullable<Answer>) => unknown)
  /** Masks the screen while it is under way. */
  masks?: boolean
  /** One step of many, such as a quantity: the page can be used meanwhile. Any other write holds it still. */
  locksNothing?: boolean
  /** Said of a refusal that gives no reason. */
  failure?: string
  /** However it ended: announce it, or load anew what shows it. A refusal may mean that a second phone was quicker. */
  changed?: () => unknown
  /** While `done` may still come, or won't: looks for what it would have shown on the spot. */
  unsure?: () => unknown
  /** After a success, also a late one, and once however often it was sent. The form of a new record may stay where the user `hasGoneOn` entering. */
  done?: (data: Answer, hasGoneOn?: boolean) => unknown
  /** In place of telling the refusal. A lost answer is none. */
  refused?: (failure: Failure) => unknown
}

/** Sends a write and sees it through: its refusal, a lost answer, a second try, a late success. Ends when `done` has, or the user was told. */
export type Write = <Body, Answer>(endpoint: Endpoint<Body, Answer>, body: NoInfer<Body>, how?: WriteHow<NoInfer<Answer>>) => Promise<void>

/** The page that writes. */
interface Writing {
  ask(endpoint: Endpoint, body?: object): Promise<ApiResult>
  confirm(question: Question): Promise<boolean>
  waitFor<T>(work: Promise<T>): Promise<T>
  holdStill<T>(work: Promise<T>): Promise<T>
  isOnTop(): boolean
  /** How often the user has entered something on it. */
  entries(): number
}

function judged(answer: ApiResult, { needsData }: WriteHow<never>): ApiResult {
  if (!answer.success || !needsData) return answer
  const hasGoneThrough = answer.data && (needsData === true || needsData(answer.data as never))
  return hasGoneThrough ? answer : { ...failed(answer.msg), data: answer.data }
}

/** It hands nothing back: what follows stands in `done`, where a late success finds it too. */
export function writer(host: Writing): Write {
  const page = getUuid()
  const ofPage = triesOfPage()
  /** How much had been entered when something was last sent, by what that said. */
  const entriesBefore = new Map<string, number>()

  return async (endpoint: Endpoint<never>, body: unknown, how: WriteHow<never> = {}) => {
    const tries = how.doubtOutlivesPage ? lastingTries : ofPage
    const about = JSON.stringify([endpoint.path, how.subject])
    // A lasting one counts as in doubt from the start: its frame may be closed before any answer has come, or failed to come.
    const sent: Try = { id: getUuid(), page, about, content: hashOf(body), isInDoubt: how.doubtOutlivesPage }

    const doubts = tries.doubtsAbout(sent)
    if (doubts.length && !how.repeatable) {
      if (!(await host.confirm({ message: SEND_AGAIN }))) return
      if (doubts.some(hasSucceeded)) return toast(EARLIER_DONE)
    }

    tries.add(sent)
    const said = about + sent.content
    entriesBefore.set(said, host.entries())
    // Only the writer knows whether a refusal is still worth telling.
    const asked = host.ask({ ...endpoint, quiet: true }, body as object)
    const sending = how.locksNothing ? asked : host.holdStill(asked)
    const answer = await (how.masks ? host.waitFor(sending) : sending)
    if (answer.success || !answer.lost) return settle(answer)

    const unsay = tries.doubt(sent) ? tellOfDoubt() : undefined
    void how.changed?.()
    void answer.late?.then(late => {
      if (!late.success && late.lost) return
      unsay?.()
      return settle(late)
    })

    function tellOfDoubt() {
      toast(how.repeatable ? noConnection : MAY_BE_DONE, FAILURE_SHOWN_MS)
      const unsay = toastWithdrawal()
      void how.unsure?.()
      return unsay
    }

    async function settle(given: ApiResult) {
      const result = judged(given, how)
      void how.changed?.()
      if (!result.success) return tries.refuse(sent) ? void (await refuse(result)) : undefined
      const standing = tries.succeed(sent)
      if (standing === 'newest' || (standing === 'overtaken' && how.locksNothing)) await end(result.data as never)
      else if (!how.repeatable) toast(EARLIER_DONE)
    }

    async function end(data: never) {
      const hasGoneOn = !how.locksNothing && entriesBefore.get(said) !== host.entries()
      // It stays, and can be sent again with his changes. The form of a new record goes, as it would make a second.
      if (hasGoneOn && how.repeatable) {
        void how.unsure?.()
        return toast(NOT_ALL_SENT)
      }
      const wasOnTop = host.isOnTop()
      // Nobody sees the form go, and `done` may have no words of its own.
      if (!how.locksNothing && !wasOnTop) toast(DONE)
      await how.done?.(data, hasGoneOn)
      // A page in place of this one opens on the next tick.
      await nextTick()
      // A page for several subjects stays, and may show the next one by now.
      if (hasGoneOn && wasOnTop && (how.subject === undefined || !host.isOnTop())) toast(NOT_ALL_SENT)
    }

    function refuse(failure: Failure) {
      const tells = !failure.told && !failure.unspoken && !endpoint.quiet && !!failure.msg
      if (tells) toast(failure.msg, FAILURE_SHOWN_MS)
      const refusal = { ...failure, told: failure.told || tells }
      return how.refused ? how.refused(refusal) : explain(refusal, how.failure ?? '提交失败')
    }
  }
}
