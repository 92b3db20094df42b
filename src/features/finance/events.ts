export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** Agreed rebates were added, changed or released, or may have been. */
    rebatesChanged: object
  }
}
