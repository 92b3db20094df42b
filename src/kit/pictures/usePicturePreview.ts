import { onScopeDispose } from 'vue'
import { closesFirstOnBack } from '@/core/pages/backFirst'
import { usePageLayer } from '@/core/pages/usePageLayer'
import { useIsThere } from '@/core/screen/useIsThere'

/** The viewer is one for the whole app, and so is its place at the back button. */
let leaveBack = () => {}

/** Shows pictures over the whole page, to swipe through and to zoom, beginning with the one at that place. */
export function usePicturePreview() {
  const teleport = usePageLayer()
  const isThere = useIsThere()
  let close = () => {}
  onScopeDispose(() => close())

  return async (images: string[], startPosition = 0, onClose?: () => void) => {
    const [{ showImagePreview }] = await Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style')])
    if (!isThere()) return
    const preview = showImagePreview({
      images, startPosition, teleport,
      onClose() {
        leaveBack()
        onClose?.()
      },
    })
    close = () => preview?.close()
    leaveBack()
    leaveBack = closesFirstOnBack(close)
  }
}
