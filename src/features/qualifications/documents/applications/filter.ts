/*
 * Holds the choices that narrow the list of applications and turns them into the server's query.
 * `chooseType` and `chooseStatus` change the filter in place and keep type and status consistent;
 * `faultOf` judges days the user picked, and `queryOf` reads the outcome without changing it.
 */
import { _DateBiJiao, _getDateTime, CUSTOM_TIME, type TimeChoice } from '@/core/values/dates'
import type { ApplicationQuery } from '../endpoints'
import { FirstCampApplyType, HandleStatus, PayStatus, type ApplicationStatus } from '../records'

export interface ApplicationFilter extends TimeChoice {
  applyType?: FirstCampApplyType
  status?: ApplicationStatus
}

export const noFilter: ApplicationFilter = { timeTag: '', startTime: '', endTime: '', applyType: undefined, status: undefined }

/**
 * Paper is 0, so the type is compared with undefined. A status needs no look of its own, since
 * choosing one sets the type.
 */
export const narrows = ({ timeTag, applyType }: ApplicationFilter) => !!timeTag || applyType !== undefined

// Only paper has a status: choosing one chooses paper, and holds on to it.

export function chooseType(filter: ApplicationFilter, applyType?: FirstCampApplyType) {
  // The status has to go first: while one is set, the next line would refuse the change to
  // electronic.
  if (applyType === FirstCampApplyType.electronic) filter.status = undefined
  if (!filter.status) filter.applyType = applyType
}

export function chooseStatus(filter: ApplicationFilter, status?: ApplicationStatus) {
  filter.status = status
  // Clearing the status leaves the type at paper.
  if (status) filter.applyType = FirstCampApplyType.paper
}

export function faultOf({ timeTag, startTime, endTime }: ApplicationFilter): string | undefined {
  if (timeTag !== CUSTOM_TIME) return
  if (!startTime || !endTime) return '请选择开始时间和结束时间'
  // The same day twice passes and asks for that one day.
  if (_DateBiJiao(startTime, endTime)) return '开始日期不能大于结束日期'
}

export function queryOf(filter: ApplicationFilter): ApplicationQuery {
  const { applyType, status } = filter
  const { BeginTime, EntTime } = _getDateTime(filter)
  return {
    startTime: BeginTime && `${BeginTime} 00:00:00`,
    endTime: EntTime && `${EntTime} 23:59:59`,
    applyType,
    ...(status === '待支付' ? { payStatus: PayStatus.unpaid } : status && { handleStatus: HandleStatus[status] }),
  }
}
