export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** Agreed rebates were added, changed or released, or may have been. */
    rebatesChanged: object
    /** A customer's answers for the lender were saved, or may have been. */
    screeningChanged: object
    /** Guarantee codes were made or cleared, or may have been, by a page that was left meanwhile. */
    codesChanged: object
    /** The salesman has confirmed that he has the money for a guaranteed order. */
    orderCollected: { guaranteeId: string }
  }
}
