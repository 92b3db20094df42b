import type { TaskKind } from './centre/records'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A sign, a stock taking, a plan or a report was sent, or may have been: whatever shows field work loads anew. */
    fieldworkChanged: Record<string, never>
    /** A store has got its sign position, or may have: its distance is another now. */
    storePositionSet: Record<string, never>
    /** How many tasks wait for the salesman, as the home screen's badge shows it. */
    missionNumber: { count: number }
    /** This task of the hall is his now: its card and its detail say so, wherever it was claimed. */
    taskClaimed: { kind: TaskKind; id: string }
    /** A task was claimed on its detail: the task centre loads anew. */
    missionNumChange: true
  }
}
