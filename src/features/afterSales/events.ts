export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A recall was answered, or may have been. */
    recallAnswered: object
  }
}
