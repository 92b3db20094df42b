export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** His state is another now, or may be. */
    salesmanChanged: { id: string }
  }
}
