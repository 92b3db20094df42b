export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** The salesman's stock has changed, or may have. */
    couponsChanged: { by: 'receiving' | 'paying' | 'giving' }
  }
}
