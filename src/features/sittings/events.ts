export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** The plan of a sitting or a patrol is gone. It comes before the `fieldworkChanged` that follows. */
    planDeleted: { id: string }
  }
}
