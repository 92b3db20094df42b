import type { Host } from '@/core/screen/host'
import { legacyEndpoints } from './endpoints'

const certificates: Record<string, string> = { 1: '药品经营许可证', 2: '第二类医疗器械经营备案凭证', 3: '医疗器械经营许可证' }

/** Names the licence that the customer lacks for a business scope, and leads to his papers. */
export async function askForLicence(host: Host, businessCode?: string) {
  const answer = await host.ask(legacyEndpoints.CERTIFICATE, { businessCode })
  if (!answer.success) return host.open('FirstOrderVerify', { type: '' })
  const message = `你需要提交包含${certificates[answer.data] ?? '食品经营许可证'}，才可以购买商品`
  if (await host.confirm({ message, confirmText: '去完善' })) host.open('FirstOrderVerify', { type: answer.data })
}
