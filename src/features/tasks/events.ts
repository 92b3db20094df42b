export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** How many tasks wait for the salesman, as the home screen's badge shows it. */
    missionNumber: { count: number }
  }
}
