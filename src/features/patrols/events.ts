export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A recheck card has loaded anew, and holds another number of tests: its row in the list follows. */
    checkRecordListIsChange: { reCheckCardId: string; reCheckCount: number }
  }
}
