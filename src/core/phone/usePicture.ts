import { computed, reactive } from 'vue'
import { shell } from '@/shell/current'
import type { PermissionKind } from '@/shell/shell'
import { useAction } from '../screen/useAction'
import { useIsThere } from '../screen/useIsThere'
import { useHost } from '../screen/useHost'
import { auth } from '../session/session'
import { _requestPower } from './permissions'
import { ossUpload, type UploadOptions } from './upload'

export interface PictureOptions extends UploadOptions {
  /** Straight to the camera, without the album. */
  onlyCamera?: boolean
}

/**
 * Lets the user take or choose a picture and uploads it. `done` gets its address, if the screen is still there. After a
 * refusal or a failure, which the user has been told, it isn't called. After the time limit he can choose another picture;
 * if he hasn't by the time the upload ends, the first one still counts.
 */
export function usePicture(options: () => PictureOptions, done: (address: string) => void) {
  const host = useHost()
  const isThere = useIsThere()
  let newest = 0
  const upload = useAction(async (file: File) => {
    const turn = ++newest
    const take = (address?: string) => address && turn === newest && isThere() && done(address)
    take(await ossUpload(host, file, { ...options(), onLate: take }))
  })
  return reactive({ uploading: computed(() => upload.busy), pick })

  async function pick() {
    const file = await pickPicture(options().onlyCamera)
    if (file) await upload.run(file)
  }
}

type Source = 'camera' | 'album'

const powers: Record<Source, { kinds: PermissionKind[]; reason: string }> = {
  camera: { kinds: ['camera', 'photos', 'storage-r'], reason: '相机及相册权限用于图片上传' },
  album: { kinds: ['photos', 'image-r', 'storage-r'], reason: '相册权限用于图片上传' },
}
const JPEG_QUALITY = 90
/** So long, a picture is awaited: also after the camera has closed, it may take a while to arrive. */
const TAKING_MS = 15_000

let pickingUntil = 0

async function pickPicture(onlyCamera = false): Promise<File | undefined> {
  if (!shell().present) return pickInBrowser(onlyCamera)
  // A second tap, before the phone has opened its camera or album.
  if (performance.now() < pickingUntil) return
  pickingUntil = Infinity
  try {
    const source = onlyCamera ? 'camera' : await chooseSource()
    if (!source || !(await _requestPower(powers[source].kinds, powers[source].reason))) return
    // The phone may never answer.
    pickingUntil = performance.now() + TAKING_MS
    const picture = await shell().takePicture(source, JPEG_QUALITY)
    return picture ? _dataURLtoFile(picture, `${auth.getUserId()}${Math.floor(Date.now() / 1000)}000.jpg`) : undefined
  } finally {
    pickingUntil = 0
  }
}

const chooseSource = async (): Promise<Source | undefined> =>
  (['camera', 'album'] as const)[(await shell().actionSheet('请选择', ['拍摄', '从相册选择'])) ?? -1]

/** In older browsers, which don't report a cancelled choice, this never resolves after one. */
function pickInBrowser(onlyCamera: boolean): Promise<File | undefined> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  input.hidden = true
  if (onlyCamera) input.setAttribute('capture', 'environment')
  document.body.append(input)
  return new Promise(resolve => {
    const settle = () => {
      input.remove()
      const file = input.files?.[0]
      // Many cameras call every picture "image.jpg", and two users may upload theirs at the same moment.
      resolve(file && new File([file], `${auth.getUserId()}_${file.name}`, { type: file.type }))
    }
    input.addEventListener('change', settle)
    input.addEventListener('cancel', settle)
    input.click()
  })
}

export function _dataURLtoFile(dataUrl: string, fileName: string): File {
  const [head = '', data = ''] = dataUrl.split(',')
  const bytes = Uint8Array.from(atob(data), letter => letter.charCodeAt(0))
  return new File([bytes], fileName, { type: /:(.*?);/.exec(head)?.[1] })
}
