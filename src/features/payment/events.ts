export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A payment has come to its result page, which the back key leaves without a refresh. */
    paymentEnded: object
  }
}
