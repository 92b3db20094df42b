import { computed, reactive, ref, watch } from 'vue'
import type { Question } from '@/core/feedback/dialog'
import { toast } from '@/core/feedback/toast'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import type { WriteHow } from '@/core/screen/writes'
import { deciding } from '../deciding'
import { decisionOf, passOf, wordingOf, type ApprovalKind, type Subject, type Verdict, type Wording } from '../kinds'
import { AuditStatus, type ApprovalDetailParams, type Audited } from '../records'
import { useDoubt, type LoadedRequest } from './useRequest'

export interface Decision {
  readonly wording: Wording
  /** The case is there, and waits for this user. */
  readonly isOpen: boolean
  readonly mayReject: boolean
  /** What is on its way. */
  readonly sending: 'pass' | 'rejection' | undefined
  /** Nothing can be decided just now. */
  readonly isHeld: boolean
  /** Asked before whatever changes the request. */
  admits: () => boolean
  pass: () => Promise<void>
  reject: (opinion: string) => Promise<void>
}

/** How a screen differs from the usual way. */
interface Ways<Info> {
  waits?: (info: Info) => boolean
  mayReject?: (info: Info) => boolean
  /** True while what the decision depends on is being read anew. */
  isOutdated?: () => boolean
  /** False when the user must do something else first; it has seen to that. */
  admits?: (info: Info) => boolean
  question?: (info: Info) => Question | undefined
  /** True when it has opened a screen that sends the pass. */
  handsOver?: (info: Info) => boolean
  /** In place of going back. */
  leave?: (verdict: Verdict) => void
}

interface Sending<Info> {
  wording: Wording
  pass?: Verdict
  send: (verdict: Verdict, how: WriteHow<unknown>, info: Info) => Promise<void>
}

type Opened = Pick<ApprovalDetailParams, 'id' | 'approvaled'>

/** The decision on a request of one of the kinds. */
export function useDecision<Info extends Audited & Subject>(kind: ApprovalKind, opened: Opened, request: LoadedRequest<Info>, ways?: Ways<Info>) {
  const host = useHost()
  const send: Sending<Info>['send'] = (verdict, how, info) => host.write(...decisionOf(kind, opened.id, verdict, info), how)
  return useOwnDecision(opened, request, { wording: wordingOf(kind), pass: passOf(kind), send, ...ways })
}

/** The same for a screen that sends it in a way of its own. Pass and rejection are one action: they never cross. */
export function useOwnDecision<Info extends Audited>(opened: Opened, request: LoadedRequest<Info>, ways: Sending<Info> & Ways<Info>): Decision {
  const { wording, waits = info => info.auditStatus === AuditStatus.pending } = ways
  const host = useHost()
  const info = computed(() => request.data?.info)
  const sending = ref<Decision['sending']>()
  /** Passed on to the next post, a request is still in review; but no longer this user's. */
  const isDecided = ref(false)
  const doubt = useDoubt(request)
  const isSettled = computed(() => info.value?.auditStatus === AuditStatus.passed || info.value?.auditStatus === AuditStatus.failed)

  host.on('requestDecided', ({ id, isInDoubt }) => {
    if (id !== opened.id) return
    if (isInDoubt) {
      doubt.begin()
      return void request.reload()
    }
    isDecided.value = true
    // After its own decision the screen leaves, unless it is covered.
    if (!isSettled.value && (!decide.busy || !host.isOnTop())) void request.reload()
  })
  // Perhaps by somebody else, or on another phone, since it was listed: the list would go on offering it.
  watch(() => isSettled.value && !waits(info.value!), isNews => {
    if (isNews && !opened.approvaled && !isDecided.value) host.announce('requestDecided', { id: opened.id })
  })

  const decide = useAction(async (verdict: Verdict) => {
    const about = info.value
    if (!about || (verdict.isPass && !(await isToBePassedHere(about)))) return
    sending.value = verdict.isPass ? 'pass' : 'rejection'
    await ways.send(verdict, deciding(host, [opened.id], () => leave(verdict), wording.failure), about)
    sending.value = undefined
  })

  function leave(verdict: Verdict) {
    // If a kind has no words for it, the closing page says enough, but not to a user who has left.
    toast((verdict.isPass ? wording.passed : wording.rejected) ?? (host.isOnTop() ? '' : '审核成功'))
    if (ways.leave) ways.leave(verdict)
    else host.back({ refresh: true })
  }

  async function isToBePassedHere(about: Info) {
    if (!admits() || ways.handsOver?.(about)) return false
    const question = ways.question?.(about) ?? wording.question
    return !question || host.confirm(question)
  }

  const isHeld = computed(() => !!sending.value || !!ways.isOutdated?.())
  const admits = () => !isHeld.value && !!info.value && (ways.admits?.(info.value) ?? true)

  return reactive({
    wording,
    isOpen: computed(() => !!info.value && !opened.approvaled && !isDecided.value && !doubt.hasArrived && waits(info.value)),
    mayReject: computed(() => !!info.value && (ways.mayReject?.(info.value) ?? true)),
    sending,
    isHeld,
    admits,
    pass: () => decide.run(ways.pass ?? { isPass: true }),
    reject: (remark: string) => decide.run({ isPass: false, remark }),
  })
}
