export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** An entrust letter of his was handed in, or may have been. */
    letterChanged: { customerId: string }
  }
}
