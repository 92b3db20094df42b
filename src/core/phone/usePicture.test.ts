/*
 * Mounts a small component around usePicture, taps its button and checks what the phone was asked,
 * which files went to the upload and which addresses came back. The phone is a recording shell
 * whose answers a test can replace, and the upload is a mock that keeps the files. Both lists are
 * shared and emptied before each test, whereas the block on a second pick lives in the tested
 * module and outlasts a test.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { hostKey } from '../screen/host'
import { auth } from '../session/session'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { usePicture, type PictureOptions } from './usePicture'

const uploaded: File[] = []
// Vitest hoists this call above the imports. The factory may still name `uploaded`, because the
// list is touched only when a picture is uploaded.
vi.mock('./upload', () => ({
  ossUpload: async (_: unknown, file: File) => {
    uploaded.push(file)
    // An empty file plays the failed upload, for which ossUpload resolves with undefined.
    return file.size ? 'https://storage.example/a.jpg' : undefined
  },
}))

let phone: RecordingShell
const addresses: string[] = []

beforeEach(() => {
  // The 456 ms must vanish from the file name: user 123, then 1700000000 whole seconds, then "000"
  // gives 1231700000000000.jpg.
  vi.useFakeTimers({ now: 1_700_000_000_456 })
  uploaded.length = addresses.length = 0
  auth.setUserId('123')
  phone = recordingShell()
  phone.requestPermissions = async () => true
  phone.takePicture = async () => `data:image/jpeg;base64,${btoa('picture')}`
  setShell(phone)
})
afterEach(() => {
  vi.useRealTimers()
  setShell()
})

/** Taps the button that picks a picture, as often as told, and waits for what follows. */
async function tap(options: PictureOptions, times = 1) {
  const setup = () => ({ picture: usePicture(() => options, address => addresses.push(address)) })
  const screen = mount({ setup, template: '<button @click="picture.pick" />' }, { global: { provide: { [hostKey as symbol]: {} } } })
  // The clicks aren't awaited, so the second one arrives while the first pick is still asking for
  // permission.
  for (let time = 0; time < times; time++) void screen.trigger('click')
  await vi.runAllTimersAsync()
}
const asked = () => phone.asked.filter(([name]) => ['actionSheet', 'requestPermissions', 'takePicture'].includes(name))

it.each([
  [0, ['camera', 'photos', 'storage-r'], 'camera'],
  [1, ['photos', 'image-r', 'storage-r'], 'album'],
])('takes the picture from where the user wants it: choice %i', async (choice, kinds, source) => {
  phone.actionSheet = async () => choice
  await tap({})
  expect(asked()).toEqual([
    ['actionSheet', '请选择', ['拍摄', '从相册选择']],
    ['requestPermissions', kinds],
    ['takePicture', source, 90],
  ])
  expect(uploaded.map(({ name, type, size }) => [name, type, size])).toEqual([['1231700000000000.jpg', 'image/jpeg', 7]])
  expect(addresses).toEqual(['https://storage.example/a.jpg'])
})

it('goes straight to the camera, and once for two quick taps', async () => {
  await tap({ onlyCamera: true }, 2)
  expect(asked().map(([name]) => name)).toEqual(['requestPermissions', 'takePicture'])
})

it('opens the camera again if it never answers, but not while a picture may still come', async () => {
  const { takePicture } = phone
  phone.takePicture = () => new Promise(() => {})
  await tap({ onlyCamera: true })
  phone.takePicture = takePicture
  // The unanswered pick blocks others for 15 s. After 8 s the tap is ignored, so there are 0
  // addresses; after 16 s it works, so there is 1. That finished pick also lifts the block for the
  // next test.
  for (const pictures of [0, 1]) {
    vi.advanceTimersByTime(8_000)
    await tap({ onlyCamera: true })
    expect(addresses).toHaveLength(pictures)
  }
})

it.each<[string, Partial<RecordingShell>]>([
  ['cancelled choice', { actionSheet: async () => undefined }],
  ['refused permission', { requestPermissions: async () => false }],
  ['camera left without a picture', { takePicture: async () => undefined }],
  ['failed upload', { takePicture: async () => 'data:image/jpeg;base64,' }],
])('hands nothing over after a %s', async (_, behaviour) => {
  phone.actionSheet = async () => 0
  // Assigned after the default choice of the camera, so that the cancelled choice can replace it.
  Object.assign(phone, behaviour)
  await tap({})
  expect(addresses).toEqual([])
})

it("in a browser, a picture's name has the user too, as many cameras call each picture the same", async () => {
  setShell()
  await tap({})
  const input = document.querySelector<HTMLInputElement>('input[type=file]')!
  // The browser lets scripts assign only a FileList here, so an own property hides the built-in
  // one.
  Object.defineProperty(input, 'files', { value: [new File(['picture'], 'image.jpg', { type: 'image/jpeg' })] })
  input.dispatchEvent(new Event('change'))
  await vi.runAllTimersAsync()
  expect(uploaded.map(({ name, type, size }) => [name, type, size])).toEqual([['123_image.jpg', 'image/jpeg', 7]])
})
