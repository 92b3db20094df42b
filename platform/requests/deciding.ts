import { Refusal } from '../service'
import { requestsOf, Status, turnOf, type Kind, type Request } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'
import { now } from '../times'
import { whenPassed, whenRejected } from './effects'
import './seeds'

/** A purchase authorisation has an id of its own beside its audit record's. */
export const ownIdOf = ({ id }: Request) => id.replace(/^84/, '87')

export function needRequest<K extends Kind>(id: unknown, ...kinds: K[]): Request<K> {
  const request = requestsOf(...kinds).find(request => request.id === id)
  if (!request) throw new Refusal('审批记录不存在')
  return request
}

export const isHisTurn = (request: Request, user: Salesman) => turnOf(request)?.approverId === user.id

export const ALREADY_DECIDED = '该申请已被处理，请刷新后查看'

export function needTurn(request: Request, user: Salesman) {
  if (!isHisTurn(request, user)) throw new Refusal(ALREADY_DECIDED)
}

/** A pass hands the request to the next post, and the last one takes effect. A rejection ends it. */
export function decide(request: Request, user: Salesman, isPass: boolean, remark: unknown = '') {
  needTurn(request, user)
  const status = isPass ? Status.passed : Status.failed
  Object.assign(turnOf(request)!, { status, remark: String(remark), time: now() })
  if (isPass && turnOf(request)) return
  request.status = status
  const effect = (isPass ? whenPassed : whenRejected)[request.kind] as ((request: Request) => unknown) | undefined
  effect?.(request)
}
