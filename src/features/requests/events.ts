export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A decision has gone through. The id is the one by which the request's detail is opened. */
    requestDecided: { id: string }
  }
}
