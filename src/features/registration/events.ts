export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A store has got its login account. */
    storeAccountBound: { customerId: string }
    /** An intention customer was added, or sent for audit again. */
    intentionCustomerChanged: { name: string }
  }
}
