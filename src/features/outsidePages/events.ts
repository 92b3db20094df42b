export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** The service chat was left, in whatever way: what waited there is read. */
    chatLeft: Record<string, never>
  }
}
