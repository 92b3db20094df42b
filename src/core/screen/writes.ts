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
/** "If", because the user may have undone what he has changed since. */
export const NOT_ALL_SENT = '上次提交已经成功，之后如有修改，尚未提交'

/** What a write says about itself. The rest is the same for all. */
export interface WriteHow<Answer> {
  /** Sending it twice does no harm, as it sets a value or has an id. After a lost answer, any other write asks the user before it is sent again. */
  repeatable?: boolean
  /** It ends the matter, as a cancel does: the form closes even if the user has entered something since. What isn't `repeatable` always does that. */
  settles?: boolean
  /** It only prepares the next step, so whoever has left, or has changed something since, hears of no success. */
  leadsOn?: boolean
  /** What it is about, where a page writes for several rows: a lost answer about one says nothing about the others. */
  subject?: string | number
  /** No screen shows whether it has been done, so the user is asked even if he has closed the page and opened it again. It needs a subject. */
  doubtOutlivesPage?: boolean
  /** A success counts only if it has `data`, or if this function finds in the data that it was done. */
  needsData?: boolean | ((data: NonNullable<Answer>) => unknown)
  /** Masks the screen while it is under way. */
  masks?: boolean
  /** One step of many, such as a quantity: the page can be used meanwhile. Any other write holds it still. */
  locksNothing?: boolean
  /** Said of a refusal that gives no reason. */
  failure?: string
  /** Runs however it ended: announce the change, or load again what shows it. After a refusal too, as another phone may have been quicker. */
  changed?: () => unknown
  /** Runs when it isn't known whether it was done, or when `done` is left out: finds out what `done` would have shown. */
  unsure?: () => unknown
  /**
   * Runs after a success, also a late one, and only once; not if the form stays open for later changes. `hasGoneOn`: the
   * user has entered something since, and may want to keep the form.
   */
  done?: (data: Answer, hasGoneOn?: boolean) => unknown
  /** Runs in place of the message about a refusal. A lost answer isn't a refusal. */
  refused?: (failure: Failure) => unknown
}

/** Sends a write and deals with a refusal, a lost answer, a second try and a late success. Resolves when `done` has ended, or the user was told. */
export type Write = <Body, Answer>(endpoint: Endpoint<Body, Answer>, body: NoInfer<Body>, how?: WriteHow<NoInfer<Answer>>) => Promise<void>

/** The page that writes. */
interface Writing {
  ask(endpoint: Endpoint, body?: object): Promise<ApiResult>
  confirm(question: Question): Promise<boolean>
  waitFor<T>(work: Promise<T>): Promise<T>
  holdStill<T>(work: Promise<T>): Promise<T>
  isOnTop(): boolean
  /** How often the user has entered something on it. */
  edits(): number
}

function judged(answer: ApiResult, { needsData }: WriteHow<never>): ApiResult {
  if (!answer.success || !needsData) return answer
  const hasGoneThrough = answer.data && (needsData === true || needsData(answer.data as never))
  return hasGoneThrough ? answer : { ...failed(answer.msg), data: answer.data }
}

/** A write returns nothing. What follows it stands in `done`, which also runs after a late success. */
export function writer(host: Writing): Write {
  const page = getUuid()
  const ofPage = triesOfPage()
  /** For each thing that was sent, the count of `edits` at that time. */
  const editsBefore = new Map<string, number>()
  /** What went as `repeatable` is done only once, however often it was sent: a further success is no news. */
  const doneOnce = new Set<string>()
  /** Removes the last message about a failure. */
  let takeBack: () => unknown = () => {}

  return async (endpoint: Endpoint<never>, body: unknown, how: WriteHow<never> = {}) => {
    const tries = how.doubtOutlivesPage ? lastingTries : ofPage
    const about = JSON.stringify([endpoint.path, how.subject])
    // The sub-app's frame may be closed before the answer, so a doubt that must outlive the page is stored from the start.
    const sent: Try = { id: getUuid(), page, about, content: hashOf(body), isInDoubt: how.doubtOutlivesPage }

    const doubts = tries.doubtsAbout(sent)
    if (doubts.length && !how.repeatable) {
      if (!(await host.confirm({ message: SEND_AGAIN }))) return
      if (doubts.some(hasSucceeded)) return toast(EARLIER_DONE)
    }

    // The user has read it, as he sends again. If this try succeeds without a message, the old one must not stay.
    if (!how.locksNothing) takeBack()
    tries.add(sent)
    const said = about + sent.content
    if (how.repeatable) doneOnce.add(said)
    // The refusal is told below: it may be out of date by then.
    const asked = host.ask({ ...endpoint, quiet: true }, body as object)
    const sending = how.locksNothing ? asked : host.holdStill(asked)
    // Only now, as `holdStill` leaves the field, which may then tell again of what was typed.
    editsBefore.set(said, host.edits())
    const answer = await (how.masks ? host.waitFor(sending) : sending)
    if (answer.success || !answer.lost) return settle(answer)

    const unsay = tries.doubt(sent) ? tellOfDoubt() : undefined
    if (unsay) takeBack = unsay
    void how.changed?.()
    void answer.late?.then(late => {
      if (!late.success && late.lost) return
      unsay?.()
      return settle(late)
    })

    function tellOfDoubt() {
      toast(how.repeatable ? noConnection : MAY_BE_DONE, FAILURE_SHOWN_MS)
      // It may replace the message with a more exact one.
      void how.unsure?.()
      return toastWithdrawal()
    }

    async function settle(given: ApiResult) {
      const result = judged(given, how)
      void how.changed?.()
      if (!result.success) return tries.refuse(sent) ? void (await refuse(result)) : undefined
      const standing = tries.succeed(sent)
      if (standing === 'newest' || (standing === 'overtaken' && how.locksNothing)) await end(result.data as never)
      else if (!doneOnce.has(said)) toast(EARLIER_DONE)
    }

    async function end(data: never) {
      const hasGoneOn = !how.locksNothing && editsBefore.get(said) !== host.edits()
      // This form stays, and can be sent again with his changes. The form of a new record closes, as it would make a second one.
      if (hasGoneOn && how.repeatable && !how.settles) {
        void how.unsure?.()
        return how.leadsOn ? undefined : toast(NOT_ALL_SENT)
      }
      const wasOnTop = host.isOnTop()
      // The user doesn't see the form close, and `done` may not tell him anything.
      if (!how.locksNothing && !how.leadsOn && !wasOnTop) toast(DONE)
      await how.done?.(data, hasGoneOn)
      // A page in place of this one opens on the next tick.
      await nextTick()
      // Where a page writes for several subjects and stays open, his changes may be about the next one.
      if (hasGoneOn && wasOnTop && (how.subject === undefined || !host.isOnTop())) toast(NOT_ALL_SENT)
    }

    function refuse(failure: Failure) {
      const tells = !failure.told && !failure.unspoken && !endpoint.quiet && !!failure.msg
      if (tells) toast(failure.msg, FAILURE_SHOWN_MS)
      const refusal = { ...failure, told: failure.told || tells }
      const telling = how.refused ? how.refused(refusal) : explain(refusal, how.failure ?? '提交失败')
      takeBack = toastWithdrawal()
      return telling
    }
  }
}
