export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A write to the order has gone through, or may have: what has been loaded of it is outdated. */
    orderChanged: { id: string }
  }
}
