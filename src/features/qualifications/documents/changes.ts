import type { Host } from '@/core/screen/host'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A mailing or an application may have changed. */
    documentsChanged: object
  }
}

/** What every write of a mailing or an application says about itself. */
export const changesDocuments = (host: Host) => ({ masks: true, changed: () => host.announce('documentsChanged', {}) })
