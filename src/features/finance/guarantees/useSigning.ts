import { onScopeDispose, reactive } from 'vue'
import { edition } from '@/core/edition'
import { toast } from '@/core/feedback/toast'
import { outsideAddress } from '@/core/outside/outsideAddress'
import { asFlag } from '@/core/pages/params'
import { openTitledFrame } from '@/core/phone/titledFrame'
import { pause } from '@/core/screen/pause'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { noteWrite } from '@/core/screen/useUpToDate'
import { settings } from '@/core/settings'
import { shell } from '@/shell/current'
import { guaranteeEndpoints } from './endpoints'
import type { Signing } from './records'

/** The callback page raises the event of this name, which ends the frame. */
const FRAME = 'CreditDetail'
/** The server hears of a signature a moment after the phone. */
const SETTLING_MS = 1_000

/** The way to the outside signing page and back. Whether he has signed there, only the server knows: `reload` asks it. */
export function useSigning(orderId: string, reload: () => unknown) {
  const host = useHost()
  /** Those whose real names could not be confirmed. */
  const realNames = reactive({ isShown: false, messages: [] as string[] })

  onScopeDispose(shell().on(`${FRAME}Event`, returned))
  onScopeDispose(shell().on('appSchemeOpen', given => asFlag((given as { isFinishSign?: unknown } | undefined)?.isFinishSign) && returned()))

  const sign = useAction(async (level: number | undefined) => {
    if (!settings.lenderCallbackUrl) return toast('签约服务未配置')
    const signing: Signing = {
      route: `${new URL(settings.lenderCallbackUrl, location.href).href}?closeXSD=${FRAME}`,
      orderId,
      level,
      appScheme: encodeURIComponent(`${edition.appScheme}?isFinishSign=true`),
    }
    await host.write(guaranteeEndpoints.SIGNING_DOCUMENT, signing, {
      repeatable: true,
      leadsOn: true,
      done: check => (!check?.isPass && check?.messages?.length ? Object.assign(realNames, { isShown: true, messages: check.messages }) : openPage(signing)),
    })
  })

  return { sign, realNames }

  async function openPage(signing: Signing) {
    const answer = await host.ask(guaranteeEndpoints.SIGNING_ADDRESS, signing)
    if (!answer.success || !host.isOnTop()) return
    const address = outsideAddress(answer.data?.shortUrl)
    if (!address) toast('链接无法打开')
    else if (!(await openTitledFrame(address, FRAME, 'Vordana赊销', true))) toast('请在手机端打开')
  }

  async function returned() {
    await host.waitFor(pause(SETTLING_MS))
    noteWrite()
    reload()
  }
}
