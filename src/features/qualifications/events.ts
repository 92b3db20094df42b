export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A mailing or an application may have changed. */
    documentsChanged: object
  }
}
