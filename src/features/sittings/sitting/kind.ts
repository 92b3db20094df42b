/*
 * Describes sittings as one `PlanKind`: the texts, flags and navigation for the task list and the
 * plan list. The handlers receive the host and a row, and translate the row's ids into the
 * parameters that the target screen expects.
 */
import { filled } from '@/core/values/filled'
import type { PlanKind } from '../plans/kind'
import { PlanType, TaskType } from '../plans/records'
import { rowActions } from './rules'

export const sittings: PlanKind = {
  taskType: TaskType.sitting,
  visitType: 'xh',
  title: '消化坐诊',

  tasks: {
    givesWay: true,
    emptyText: '您还没有消化坐诊任务',
    period: task => [['开始时间：', task.startDate], ['结束时间：', task.endDate]],
    stamped: false,
    open: (host, { id }) => host.open('TaskDetail', { id }),
    plan: (host, { id, taskId }) => host.open('CreateTask', { id, taskId }),
  },

  plans: {
    searchText: '查询',
    keepsDays: false,
    showsMonth: false,
    note: '*您一天最多只能消化坐诊 1 次',
    createText: '创建计划',
    reportHint: '您已完成拜访，请尽快完成当日消化填报。',
    reportText: '消化填报',
    actions: rowActions,
    open: (host, { id }) => host.open('VisitDetail', { medicalizeId: id }),
    create: host => host.open('CreateVisit'),
    // The plan's own id travels as `medicalizeId`, because `id` of `CreateTask` is the executive
    // task. A plan of type task must therefore carry `executiveTaskId`; the `!` only silences the
    // compiler.
    edit: (host, { id, planType, executiveTaskId }) =>
      planType === PlanType.task ? host.open('CreateTask', { medicalizeId: id, id: executiveTaskId! }) : host.open('CreateVisit', { medicalizeId: id }),
    report: (host, { id, customerId, month, day }) => host.open('DigestiveReportPage', { planId: id, customerId, time: filled`${month}月${day}日` }),
  },
}
