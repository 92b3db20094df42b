import type { Host } from '@/core/screen/host'

/** What every write of a mailing or an application says about itself. */
export const changesDocuments = (host: Host) => ({ masks: true, changed: () => host.announce('documentsChanged', {}) })
