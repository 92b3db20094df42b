/*
 * Describes the requests for the two kinds of task, each with its paths and the types of what is
 * sent and answered. Lists, counts, claiming and the own detail have the same keys under both
 * kinds, so a caller can choose by kind and go on alike. The own detail still differs in its
 * parameter: `getTaskId` for an order task, `id` for an attendance task.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { Completion, OwnCounts, Task } from './records'

/** Each kind has its own names for a type and a status. */
export interface TaskQuery {
  /** With commas between them. */
  missionRewardTypes?: string
  myTaskStatus?: number
  types?: number[]
  status?: number
}

/**
 * The answer may be null instead of an empty list. Its two keys below, `missionCenter` and
 * `myMission`, are also the names of the tabs.
 */
const list = (path: string) => read<TaskQuery & PageRequest, Task[] | null>(path)
/**
 * Both kinds take the same `callableTaskId`, which lets `claim` in claim.ts send one body for
 * either.
 */
const claim = (path: string) => write<{ callableTaskId: string }>(path)

/** The same things, asked of the service of each kind of task. */
export const tasksEndpoints = {
  order: {
    missionCenter: list('/query/performance/task-info'),
    myMission: list('/query/performance/get-task/my-task-list'),
    HALL_COUNT: read<TaskQuery, number | null>('/query/performance/task-info/count'),
    OWN_COUNTS: read<TaskQuery, OwnCounts | null>('/query/performance/get-task/my-task-count'),
    CLAIM: claim('/usecase/performance/get-task'),
    OWN_DETAIL: read<{ getTaskId: string }, Task | null>('/query/performance/get-task/my-task'),
    COMPLETIONS: read<{ getTaskId: string } & PageRequest, Completion[] | null>('/query/performance/get-task/my-task-detail'),
  },
  attendance: {
    missionCenter: list('/query/performance/promote-task/task-hall'),
    myMission: list('/query/performance/promote-task/my-task'),
    HALL_COUNT: read<TaskQuery, number | null>('/query/performance/promote-task/task-hall-count'),
    OWN_COUNTS: read<TaskQuery, OwnCounts | null>('/query/performance/promote-task/my-promote-task-count'),
    CLAIM: claim('/usecase/performance/promote-task/get-promote-task'),
    OWN_DETAIL: read<{ id: string }, Task | null>('/query/performance/promote-task/my-task-detail'),
    HALL_DETAIL: read<{ id: string }, Task | null>('/query/performance/promote-task/task-hall-detail'),
  },
}
