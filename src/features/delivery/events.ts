export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A reprint or a mail order was made, or cancelled. */
    outboundBillsChanged: object
    /** One of the salesman's own addresses was saved, or may have been. */
    ownAddressesChanged: object
  }
}
