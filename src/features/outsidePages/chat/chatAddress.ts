import { outsideAddress } from '@/core/outside/outsideAddress'
import type { ServiceData } from '@/core/session/session'
import { settings } from '@/core/settings'

/** The chat page, told which edition and who is writing; undefined where it isn't set up. */
export function chatAddress(clientId: string, serviceData?: ServiceData | null): string | undefined {
  const { chatPageUrl, chatAccessId: accessId, chatSite: fromUrl, chatTitle: urlTitle, chatPeerId: peerId } = settings
  if (!accessId || !peerId) return undefined
  return outsideAddress(chatPageUrl, {
    accessId,
    fromUrl,
    urlTitle,
    language: 'ZHCN',
    clientId,
    otherParams: JSON.stringify({ peerId, nickName: serviceData?.名字 ?? '' }),
    customField: JSON.stringify(serviceData ?? {}),
  })
}
