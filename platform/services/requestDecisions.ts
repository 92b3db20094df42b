/*
 * Takes an approver's verdict on a filed request, with one route for each kind or group of related
 * kinds. Most routes are built by decision, which finds the request, insists that it is the user's
 * turn, lets the route check and store extra input, and only then decides. The extra input is
 * written into request.case, so it is already in place when decide runs.
 */
import { isYes } from '../fields'
import { ALREADY_DECIDED, decide, isHisTurn, needRequest, needTurn, ownIdOf } from '../requests/deciding'
import { levelOf } from '../requests/facts'
import { fail, need, ok, Refusal, type Fields, type Handler, type Routes } from '../service'
import { departmentById } from '../stores/departments'
import { requestsOf, type Kind, type Request } from '../stores/requests'
import { salesmanById } from '../stores/salesmen'

/** Some kinds take more than the verdict: that is looked at, and kept, before the decision. */
const decision = <K extends Kind>(kinds: K[], take?: (request: Request<K>, body: Fields) => unknown): Handler =>
  ({ body, user }) => {
    const { auditRecordId, isPass } = need(body, 'auditRecordId', 'isPass')
    // The kinds limit what a route will accept, so the id of a request of another kind is not
    // decided through it.
    const request = needRequest(auditRecordId, ...kinds)
    needTurn(request as Request, user!)
    // Runs on approval only; a rejection needs none of the extra fields. It stands before decide,
    // so if it throws, the request stays undecided and the verdict can be sent again.
    if (isYes(isPass)) take?.(request, body as Fields)
    decide(request as Request, user!, isYes(isPass), (body as Fields).remark)
    return ok(true)
  }

const groupChanges: Kind[] = ['CXZD', 'TCCY', 'JSQZ']

export const routes: Routes = {
  'POST /usecase/person/processaudit/registration-customers-audit': decision(['KHZC'], (request, body) => {
    // Moving the new customer to another salesman is optional. Without a target it stays with the
    // salesman named in the registration; with one, a remark is required.
    if (!body.moveToSalesManId) return
    need(body, 'moveRemark')
    const salesman = salesmanById(body.moveToSalesManId)
    if (!salesman) throw new Refusal('业务员不存在')
    request.case.customer.salesmanId = salesman.id
  }),
  'PUT /usecase/person/processaudit/purchaser-audit': ({ body, user }) => {
    const { id, isPassed } = need(body, 'id', 'isPassed')
    // This route gets the request's own id and a flag called isPassed, so it can't use decision.
    // The own id is first translated into the record id that needRequest expects.
    decide(needRequest(requestsOf('CGSQ').find(request => ownIdOf(request) === id)?.id, 'CGSQ'), user!, isYes(isPassed), (body as Fields).remark)
    return ok(true)
  },
  'POST /usecase/person/processaudit/customer-transfer-audit': decision(['MDZY']),
  'POST /usecase/person/processaudit/overall-planning-customer-audit': decision(['TCKH']),
  'POST /usecase/person/customer/chain': decision(['LSBD']),
  'POST /usecase/person/processaudit/commercial-binding-audit': decision(['SYBD']),
  'POST /usecase/person/processaudit/bind-digestion-audit': decision(['XHBD', 'XHJB']),
  'POST /usecase/person/processaudit/medical-assistant-bind-audit': decision(['YHZLBD']),
  'POST /usecase/person/processaudit/medical-assistant-unbind-audit': decision(['YHZLJB']),

  'POST /usecase/person/processaudit/open-account-audit': decision(['KTZH', 'YHZLKTZH'], (request, { departmentId }) => {
    // The department is chosen at the first level. Later approvers return here, so whatever they
    // send does not replace that choice.
    if (levelOf(request) > 1) return
    if (!departmentById(departmentId)) throw new Refusal('请选择组织架构')
    request.case.departmentId = String(departmentId)
  }),
  'POST /usecase/person/processaudit/close-account-audit': decision(['GBZH', 'YHZLGBZH']),
  'POST /usecase/person/medicalassistant/medical-assistant/become/audit': decision(['YHZLZZ']),

  'POST /usecase/person/processaudit/dealers-offer-audit': decision(['JXSYH']),
  'POST /usecase/person/therapy-penetration/submit-audit': decision(['LFDTSP'], (_, body) => need(body, 'therapyPenetrationId')),
  'POST /usecase/person/processaudit/exclusiveregionalsalescontrols-audit': decision(['KTDJKX', 'JCDJKX'], ({ kind }, body) =>
    need(body, kind === 'KTDJKX' ? 'goodsSalesCopyInDtos' : 'relieveGoodsSalesCopyInDtos'),
  ),
  'POST /usecase/person/processaudit/control-commodity-audit': call => {
    const request = needRequest(need(call.body, 'auditRecordId').auditRecordId, ...groupChanges)
    // The turn is tested before decision does it, so that a verdict that comes too late gets an
    // answer with a code of its own rather than the refusal of needTurn.
    return isHisTurn(request, call.user!) ? decision(groupChanges)(call) : fail(ALREADY_DECIDED, 10_002)
  },
}
