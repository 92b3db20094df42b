import { reactive } from 'vue'
import { failed, mapResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { fileEndpoints } from './endpoints'
import { requireLicences } from './edits'
import { washData } from './stored'

/** Which version of the file is completed. Without one, the accepted basic information comes with the submitted certificates. */
export const FileSource = { submitted: 20, accepted: 21 } as const

/** The file to edit, as it was loaded, and what the server says about it. There is no file without all its parts. */
export async function loadFile(host: Host, customerId: string, source: unknown) {
  const [basic, status] = await Promise.all([
    host.ask(source === FileSource.submitted ? fileEndpoints.BASIC_INFORMATION : fileEndpoints.REL_BASIC_INFORMATION, { customerId }),
    host.ask(fileEndpoints.AUTH_STATUS, { customerId }),
  ])
  if (!basic.success) return basic
  if (!status.success) return status
  const info = basic.data
  if (!info) return failed('未找到该客户的基本信息')

  const certificates = await host.ask(source === FileSource.accepted ? fileEndpoints.REL_CERTIFICATES : fileEndpoints.CERTIFICATES, { customerId })
  return mapResult(certificates, data => {
    const stored = data ?? {}
    const file = reactive(washData(info, stored))
    requireLicences(file)
    return { file, loaded: washData(info, stored), stored }
  })
}
