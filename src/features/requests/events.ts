export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A decision has gone through, or may have: only the server knows then. The id is the one by which the request's detail is opened. */
    requestDecided: { id: string; isInDoubt?: boolean }
  }
}
