export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A sign, a stock taking, a plan or a report was sent, or may have been: whatever shows field work loads anew. */
    fieldworkChanged: Record<string, never>
    /** How many tasks wait for the salesman, as the home screen's badge shows it. */
    missionNumber: { count: number }
    /** A task was claimed on its detail, or a claim's answer was lost: the task centre loads anew. */
    missionNumChange: true
  }
}
