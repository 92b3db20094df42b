/*
 * Describes patrols to the plan code that they share with sittings, as one `PlanKind` of texts,
 * switches and handlers. Which buttons a plan gets is left to `rowActions`; the handlers open the
 * patrol screens through the host they are given.
 */
import { dayOf } from '@/core/values/dates'
import type { PlanKind } from '@/features/sittings/plans/kind'
import { PlanType, TaskType } from '@/features/sittings/plans/records'
import { rowActions } from './rules'

export const patrols: PlanKind = {
  taskType: TaskType.patrol,
  visitType: 'xj',
  title: '巡检计划',
  failure: '查询我的巡检失败',

  tasks: {
    givesWay: false,
    emptyText: '您没有巡检任务',
    period: task => [['任务时间：', `${dayOf(task.startDate)} - ${dayOf(task.endDate)}`]],
    stamped: true,
    open: (host, { id }) => host.open('PatrolTaskDetail', { id }),
    // The task's own `id` travels as `executiveTaskId`; its `taskId` is a separate value.
    plan: (host, { id, taskId }) => host.open('PatrolSchemeCreate', { planType: PlanType.task, executiveTaskId: id, taskId }),
  },

  plans: {
    searchText: '确定',
    keepsDays: true,
    showsMonth: true,
    createText: '+创建个人计划',
    reportHint: '您已完成拜访，请尽快填写日报。',
    reportText: '填写日报',
    actions: rowActions,
    open: (host, plan) => host.open('PatrolSchemeDetail', { id: plan.id, customerItem: plan }),
    create: host => host.open('PatrolSchemeCreate', { planType: PlanType.personal }),
    // Null task ids become undefined, since the fields of `PlanOpening` may be left out but not
    // null.
    edit: (host, { planType, id, taskId, executiveTaskId }) =>
      host.open('PatrolSchemeCreate', { planType, id, taskId: taskId ?? undefined, executiveTaskId: executiveTaskId ?? undefined, isEdit: true }),
    report: (host, { id }) => host.open('PatrolDailyReport', { planId: id, type: 1 }),
  },
}
