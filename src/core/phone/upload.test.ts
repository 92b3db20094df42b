import { beforeEach, expect, it, vi } from 'vitest'
import { auth } from '../session/session'
import { ossUpload, type UploadOptions } from './upload'
import { failed, succeeded } from '../requests/results'
import { fakeHost } from '../screen/fakeHost'

vi.mock('./compress', () => ({ compressPicture: async (_: File, bytes: number) => file('small.jpg', 'image/jpeg', Math.round(bytes)) }))

vi.mock('../settings', async load => {
  const original = await load<typeof import('../settings')>()
  return { isTestBuild: () => false, settings: { ...original.settings, pictureDomain: 'pictures.example' } }
})

const MB = 1024 * 1024
const STORAGE = 'https://bucket.storage.example/'
const file = (name: string, type: string, bytes = 1000) => new File([new Uint8Array(bytes)], name, { type })

const platform = { policy: true, CompressRatioSize: '2', CompressRatio: '0.3', fileUrl: 'http://bucket.storage.example/a.jpg' }
const asked: object[] = []
const posted: { address: string; headers: Record<string, string>; form: FormData }[] = []

const host = (app: 'main' | 'framework') =>
  fakeHost((path, query) => {
    asked.push({ path, ...query })
    if (!path.endsWith('GetWebUploadPolicy')) return succeeded(platform[(query as { code: 'CompressRatio' }).code])
    return platform.policy ? succeeded({ host: STORAGE, policy: 'p', accessid: 'id', signature: 's', callback: 'c' }) : failed()
  }, app)

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 8, 0, 0, 123), toFake: ['Date'] })
  Object.assign(platform, { policy: true, CompressRatio: '0.3', fileUrl: 'http://bucket.storage.example/a.jpg' })
  asked.length = posted.length = 0
  document.body.textContent = ''
  auth.setToken('secret')
  vi.stubGlobal('fetch', async (address: string, { headers, body }: { headers: Record<string, string>; body: FormData }) => {
    posted.push({ address, headers, form: body })
    return new Response(JSON.stringify({ success: true, data: { fileUrl: platform.fileUrl } }))
  })
})

it('asks for a policy, then posts the eight fields in order and without the session token', async () => {
  const address = await ossUpload(host('main'), file('a.jpg', 'image/jpeg'), { bucket: 'kvn-cualifications' })

  expect(address).toBe('http://bucket.storage.example/a.jpg')
  expect(asked).toEqual([{ path: '/api/oss/GetWebUploadPolicy', bucketName: 'kvn-cualifications' }])
  const [{ address: to, headers, form }] = posted as [(typeof posted)[0]]
  expect([to, headers]).toEqual([STORAGE, {}])
  const stamp = Date.now()
  expect([...form].map(([key, value]) => [key, value instanceof File ? value.name : value])).toEqual([
    ['callback', 'c'],
    ['name', `${stamp}_a.jpg`],
    ['policy', 'p'],
    ['OSSAccessKeyId', 'id'],
    ['success_action_status', '200'],
    ['signature', 's'],
    ['key', `03/05/${stamp}_a.jpg`],
    ['file', 'a.jpg'],
  ])
})

it('keeps two files of one name apart in the sub-app, with their ending', async () => {
  for (let time = 0; time < 2; time++) await ossUpload(host('framework'), file('a.jpg', 'image/jpeg'))
  const [first, second] = posted.map(({ form }) => String(form.get('key')))
  expect(first).not.toBe(second)
  expect(first).toMatch(/^03\/05\/\d{10}000.+_a\.jpg$/)
})

it.each<[app: 'main' | 'framework', type: string, bytes: number, options: UploadOptions, sent: number | string]>([
  ['main', 'image/jpeg', 10 * MB, {}, 10 * MB],
  ['main', 'image/jpeg', 10 * MB + 1, {}, '单张图片不能超过10M'],
  ['main', 'image/jpeg', 12 * MB, { compress: true }, Math.round(12 * MB * 0.3)],
  ['main', 'image/jpeg', 2 * MB, { compress: true }, 2 * MB],
  ['main', 'application/pdf', 12 * MB, { compress: true }, 12 * MB],
  ['main', 'image/webp', 10, {}, '文件格式不对'],
  ['framework', 'application/pdf', 10, {}, '图片格式错误'],
  ['framework', 'application/pdf', 10, { isPdf: true }, 10],
  ['framework', 'image/jpeg', 12 * MB, { compress: true }, '单张图片不能超过10M'],
])('%s: %s of %i bytes, %o → %s', async (app, type, bytes, options, sent) => {
  const address = await ossUpload(host(app), file('a', type, bytes), options)
  if (typeof sent === 'string') {
    expect([address, posted.length, document.body.textContent]).toEqual([undefined, 0, sent])
  } else {
    expect((posted[0]!.form.get('file') as File).size).toBe(sent)
  }
})

it.each(['1', '0', null])('leaves a large picture as it is with the ratio %s', async ratio => {
  Object.assign(platform, { CompressRatio: ratio })
  await ossUpload(host('main'), file('a.jpg', 'image/jpeg', 12 * MB), { compress: true })
  expect((posted[0]!.form.get('file') as File).size).toBe(12 * MB)
})

it.each([
  ['kvn-basedata', 'http://storage.example/03/a.jpg', 'http://pictures.example/03/a.jpg'],
  ['kvn-basedata', 'https://storage.example/03/a.jpg', 'https://storage.example/03/a.jpg'],
  ['kvn-cualifications', 'http://storage.example/03/a.jpg', 'http://storage.example/03/a.jpg'],
] as const)('shows what lies in %s at %s under %s', async (bucket, fileUrl, shown) => {
  platform.fileUrl = fileUrl
  expect(await ossUpload(host('main'), file('a.jpg', 'image/jpeg'), { bucket })).toBe(shown)
})

it('answers nothing and says why when the storage has no address for the file', async () => {
  platform.fileUrl = ''
  expect(await ossUpload(host('main'), file('a.jpg', 'image/jpeg'))).toBeUndefined()
  expect(document.body.textContent).toBe('图片上传OSS失败')
  expect(document.querySelector('.loading-mask')).toBeNull()
})

it('gives a stalled upload up after 40 s, and hands its address over when it arrives after all', async () => {
  vi.useRealTimers().useFakeTimers()
  let arrive = () => {}
  vi.stubGlobal('fetch', () => new Promise(resolve => (arrive = () => resolve(new Response(JSON.stringify({ data: platform }))))))
  const [ended, onLate] = [vi.fn(), vi.fn()]
  void ossUpload(host('main'), file('a.jpg', 'image/jpeg'), { onLate }).then(ended)
  await vi.advanceTimersByTimeAsync(39_000)
  expect(ended).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(ended).toHaveBeenCalledWith(undefined)
  expect(document.body.textContent).toContain('连接失败')
  arrive()
  await vi.waitFor(() => expect(onLate).toHaveBeenCalledExactlyOnceWith(platform.fileUrl))
})
