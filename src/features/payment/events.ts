export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A bill is paid, or its payment has come to a result page, which the back key leaves without a refresh. */
    paymentEnded: object
  }
}
