/*
 * Opens a blank document from the configured template host, or shows a toast and stops if no host
 * is set.
 */
import { toast } from '@/core/feedback/toast'
import { openAttachment } from '@/core/phone/documents'
import { settings } from '@/core/settings'

/** The documents that a customer fills in, signs and has photographed. */
const templates = {
  gspMissing: { name: 'GSP证书缺失说明', path: '/Template/newgsp2.7.11.doc' },
  attorney: { name: '委托书', path: '/Template/newwts2.7.11.doc' },
  branchRoomAttorney: { name: '委托书', path: '/Template/fswts.doc' },
}
export type Template = keyof typeof templates

export async function downloadTemplate(template: Template) {
  if (!settings.templateHost) return toast('模板下载尚未开通')
  const { name, path } = templates[template]
  // Both attorney templates share a name, so they get the same file name, 委托书模板.doc, despite their
  // different paths.
  const file = `${name}模板.doc`
  await openAttachment(settings.templateHost + path, file, { file, reason: '储存权限用于模板下载' })
}
