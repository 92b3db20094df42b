import './pictureCaption.css'
import { onScopeDispose } from 'vue'
import { closesFirstOnBack } from '@/core/pages/backFirst'
import { usePageLayer } from '@/core/pages/usePageLayer'
import { useIsThere } from '@/core/screen/useIsThere'

/** The whole app has one viewer, so only one function closes it at the back button. */
let leaveBack = () => {}

/** Shows pictures over the whole page, to swipe through and to zoom, beginning with the one at that place. A caption stands under its picture. */
export function usePicturePreview() {
  const teleport = usePageLayer()
  const isThere = useIsThere()
  let close = () => {}
  onScopeDispose(() => close())

  return async (images: string[], startPosition = 0, onClose?: () => void, captions?: string[]) => {
    const [{ showImagePreview }] = await Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style')])
    if (!isThere()) return
    const caption = captions && showCaption(captions[startPosition])
    const preview = showImagePreview({
      images, startPosition, teleport,
      onChange: place => void (caption && (caption.textContent = captions[place] ?? '')),
      onClose() {
        caption?.remove()
        leaveBack()
        onClose?.()
      },
    })
    close = () => {
      caption?.remove()
      preview?.close()
    }
    leaveBack()
    leaveBack = closesFirstOnBack(close)
  }
}

const showCaption = (textContent = '') => document.body.appendChild(Object.assign(document.createElement('p'), { className: 'picture-caption', textContent }))
