export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A write to the order has gone through after its page was left: what has been loaded of it since is outdated. */
    orderChanged: { id: string }
  }
}
