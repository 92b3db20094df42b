/*
 * Translates approval requests into the older gateway's field names and passes decisions on.
 * Transfers (`MDZY`) and account closures (`GBZH`) share one shape, built by `employeeRequestOf`,
 * while goods and control group requests have their own detail routes. Each deciding route finds
 * the request by id and permitted kinds, then leaves the rest to `decide`, so no request state is
 * changed directly here.
 */
import { isYes } from '../fields'
import { decide, needRequest } from '../requests/deciding'
import { customerIdsOf, customerRowsOf, nameOf, namesOf, opinionOf, personOf, reachedSteps, staff } from '../requests/facts'
import { need, older, type Fields, type Routes } from '../service'
import { awaiting, decidedBy, Status, type Request } from '../stores/requests'

/** A step's or a request's state as 1 and 0, and nothing while it waits. */
const dealStates = { [Status.pending]: null, [Status.passed]: 1, [Status.failed]: 0 }

/**
 * Null while the request is pending, even if earlier steps have been decided. After that it is the
 * time of the last step reached.
 */
const decidedAt = (request: Request) => (request.status === Status.pending ? null : reachedSteps(request).at(-1)?.time)

/**
 * Serves both the list and the detail route, so a change to a field shows in both.
 */
function employeeRequestOf(request: Request<'MDZY' | 'GBZH'>) {
  // Steers the fields that differ between the kinds. A transfer has a source and a target person
  // and no quit time; a closure has the one salesman as source, no target, and `closeOn` as its
  // quit time.
  const moves = request.kind === 'MDZY'
  const source = personOf(moves ? request.case.fromId : request.case.salesmanId)
  const target = moves ? personOf(request.case.toId) : undefined
  // The department is the target's for a transfer and the leaving salesman's for a closure.
  // `ApprovalState` carries the raw status, whereas the steps' `DealState` goes through
  // `dealStates`.
  return {
    Id: request.id, ApprovalName: moves ? '客户转移' : '推广员账号关闭', ApprovalState: request.status, CreateTime: request.createTime, DealOpinion: opinionOf(request),
    SourceEmployeeName: source.name, SourcePhone: source.phone, TargetEmployeeName: target?.name, TargetPhone: target?.phone,
    DepartmentId_txt_all: (target ?? source).departmentName, Reson: request.reason, QuitTime: moves ? undefined : request.case.closeOn,
    outEmployeeCustomers: customerRowsOf(request).map(row => (
      { CustomerName: row.customerName, Enable: row.isEnable, Address: row.address, SourceUserName: row.salesManName, SourcePhone: row.salesManPhone }
    )),
    outApprovalDetailsDtos: request.steps.map(({ approverId, status, remark, time }) => (
      { LevelName: `${staff(approverId).postName}审批`, UserName: staff(approverId).name, DealState: dealStates[status], CreateTime: time, DealOpinion: remark }
    )),
  }
}

export const routes: Routes = {
  'POST /api_employeefield/EmployeeQuit/GetWaitApprovalDetails': older(({ body, user }) => {
    const { IsApproval, PageSize, PageNum } = need(body, 'IsApproval', 'PageSize', 'PageNum')
    // These may be absent or empty. An empty start lets all through, and the fallback end '9'
    // sorts after any date beginning with 2. Cutting `CreateTime` to ten characters makes the end
    // day inclusive: 2024-05-31 18:00 compares as 2024-05-31 and passes an end of 2024-05-31.
    const { ApprovalCode, SeachKey = '', StartTime, EndTime } = body as Partial<Record<string, string>>
    const rows = (isYes(IsApproval) ? decidedBy(user!) : awaiting(user!))
      .flatMap(request => {
        // Works by exclusion: 'quit' hides transfers, 'exchange' hides closures, and any other or
        // missing code leaves both in. Requests of other kinds are dropped on the next line, where
        // the kind check also gives `employeeRequestOf` the type it needs.
        const isAskedFor = ApprovalCode !== (request.kind === 'MDZY' ? 'quit' : 'exchange')
        return (request.kind === 'MDZY' || request.kind === 'GBZH') && isAskedFor ? [employeeRequestOf(request)] : []
      })
      .filter(({ SourceEmployeeName }) => SourceEmployeeName.includes(SeachKey))
      .filter(({ CreateTime }) => CreateTime >= (StartTime || '') && CreateTime.slice(0, 10) <= (EndTime || '9'))
    // Pages count from 1: page 2 of size 10 takes rows 10 to 19. The second element is the number
    // of matching rows before the cut.
    return [rows.slice((Number(PageNum) - 1) * Number(PageSize), Number(PageNum) * Number(PageSize)), rows.length]
  }),
  'GET /api_employeefield/EmployeeQuit/GetEmployeeApprovalDetails': older(
    ({ query }) => [employeeRequestOf(needRequest(need(query, 'Id').Id, 'MDZY', 'GBZH'))],
  ),
  'GET /api_employeefield/EmployeeQuit/SetApprovalDetails': older(({ query, user }) => {
    const { Id, Dealstatus } = need(query, 'Id', 'Dealstatus', 'Level')
    // Naming the kinds keeps this route to transfers and closures; goods and group requests are
    // decided through their own routes below.
    decide(needRequest(Id, 'MDZY', 'GBZH'), user!, isYes(Dealstatus), query.Opinion)
  }),

  'GET /api_employeefield/Employee/GetGoodsPassDetail': older(({ query }) => {
    const request = needRequest(need(query, 'approvalRecordId').approvalRecordId, 'CXZD')
    const { variety, holders } = request.case
    const { name, departmentName } = personOf(request.applicantId)
    // `OriginalControlCustomer` joins the names of the holders recorded in the request's case, and
    // `NewControlCustomer` those the request asks for.
    return [{
      CreateTime: request.createTime, ApprovalState: request.status, EmployeeName: name, EmployeeArea: departmentName, GoodsName: variety.name,
      Specifications: variety.specifications, FactoryName: variety.maker,
      OriginalControlCustomer: holders.map(({ customerId }) => nameOf(customerId)).join('、'),
      Reson: request.reason, NewControlCustomer: namesOf(request), AuditTime: decidedAt(request), DealOpinion: opinionOf(request),
    }]
  }),
  'POST /api_employeefield/Employee/GoodsChangePassAudit': older(({ body, user }) => {
    const { ApprovalRecordId, AuditStatus } = need(body, 'ApprovalRecordId', 'AuditStatus')
    decide(needRequest(ApprovalRecordId, 'CXZD'), user!, isYes(AuditStatus), (body as Fields).AuditResion)
  }),

  'GET /api_customers/CustomerControlGroup/AuditDetail': older(({ query }) => {
    const request = needRequest(need(query, 'id').id, 'TCCY', 'JSQZ')
    const { name, phone, departmentName } = personOf(request.applicantId)
    // `EmployeePassState` is null while the request waits, then 1 for passed or 0 for failed, and
    // `EmployeePassTime` is null for just as long.
    return [{
      Id: request.id, SaleManName: name, SaleManPhone: phone, TargetPhone: phone, DeptLevelName: departmentName,
      CustomerControlGroupName: request.case.groupName,
      ApplyReason: request.reason, CustomerCount: customerIdsOf(request).length, CreateTime: request.createTime, EmployeePassState: dealStates[request.status],
      EmployeePassTime: decidedAt(request),
    }]
  }),
  'PUT /api_customers/CustomerControlGroup/Audit': older(({ body, user }) => {
    const { Id, Result } = need(body, 'Id', 'Result')
    decide(needRequest(Id, 'TCCY', 'JSQZ'), user!, isYes(Result), (body as Fields).AuditContent)
  }),
}
