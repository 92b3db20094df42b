export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A meeting was saved or deleted, or its attendees have changed; or that may be so. A new one has no `id` yet. */
    meetingChanged: { id?: string; isDeleted?: boolean }
    /** A classic case was saved, or may have been. */
    classicCaseSaved: Record<string, never>
  }
}
