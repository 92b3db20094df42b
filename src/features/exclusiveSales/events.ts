import type { Host } from '@/core/screen/host'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A control group, its members or its varieties have changed, or may have. Whatever shows groups loads anew. */
    groupChanged: Record<string, never>
    /** A group is known to bear this name now. */
    groupRenamed: { id: string; name: string }
  }
}

/** The `changed` of every write to a group. */
export const announceChange = (host: Host) => () => host.announce('groupChanged', {})
