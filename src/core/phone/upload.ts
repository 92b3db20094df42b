import { DISPOSE_BY_CODE, read } from '../requests/endpoints'
import type { Host } from '../screen/host'
import { getUuid } from '../values/ids'
import { noConnection } from '../requests/failures'
import { send } from '../requests/send'
import { explain, failed, succeeded, type ApiResult, type Envelope } from '../requests/results'
import { sessionsEnded } from '../session/sessionEnd'
import { isTestBuild, settings } from '../settings'
import { compressPicture } from './compress'

export type Bucket = 'kvn-good-skus' | 'kvn-cualifications' | 'kvn-basedata'

export interface UploadOptions {
  bucket?: Bucket
  /** The main app makes large pictures smaller, and takes files of any size. */
  compress?: boolean
  /** The file is a PDF that the app has made. Otherwise the sub-app accepts only pictures. */
  isPdf?: boolean
  /** Gets the address of a file whose upload ends after the time limit. */
  onLate?: (address: string) => void
}

interface UploadPolicy {
  host: string
  policy: string
  accessid: string
  signature: string
  callback: string
}

const UPLOAD_POLICY = read<{ bucketName: string }, UploadPolicy>('/api/oss/GetWebUploadPolicy')

const LARGEST_BYTES = 10 * 1024 * 1024
const PATIENCE_MS = 40_000
const STORAGE_FAILED = '图片上传OSS失败'

/** The two applications name files differently, and use different words for a refusal. */
const ways: Record<Host['app'], { types: string[]; wrongType: string; bucket: Bucket; compresses: boolean; nameOf: (file: File) => string }> = {
  main: {
    types: ['png', 'jpg', 'bmp', 'jpeg', 'gif', 'pdf'],
    wrongType: '文件格式不对',
    bucket: 'kvn-cualifications',
    compresses: true,
    nameOf: file => `${Date.now()}_${file.name}`,
  },
  framework: {
    types: ['png', 'jpg', 'bmp', 'jpeg', 'gif'],
    wrongType: '图片格式错误',
    bucket: 'kvn-basedata',
    compresses: false,
    nameOf: file => `${Math.floor(Date.now() / 1000)}000${getUuid()}_${file.name}`,
  },
}

const domains: Partial<Record<Bucket, string>> = {
  'kvn-good-skus': settings.goodsPictureDomain,
  'kvn-basedata': settings.pictureDomain,
}

/**
 * Uploads a file to the object storage and resolves with its address; undefined after a refusal or a failure, which the
 * user has been told. The file goes straight to the storage, with a policy that the platform issues for the bucket. After
 * the time limit the upload counts as failed but goes on, as a second try would be no faster on a slow line.
 */
export async function ossUpload(host: Host, file: File, options: UploadOptions = {}): Promise<string | undefined> {
  const session = sessionsEnded()
  const uploading = upload(host, file, options)
  let timer: ReturnType<typeof setTimeout> | undefined
  const overdue = new Promise<undefined>(resolve => (timer = setTimeout(resolve, PATIENCE_MS, undefined)))
  const result = await host.waitFor(Promise.race([uploading, overdue]), PATIENCE_MS)
  clearTimeout(timer)
  if (session !== sessionsEnded()) return
  if (result?.success) return result.data
  explain(result ?? failed(noConnection), STORAGE_FAILED)
  if (!result) void uploading.then(late => late.success && session === sessionsEnded() && options.onLate?.(late.data))
}

async function upload(host: Host, file: File, options: UploadOptions): Promise<ApiResult<string>> {
  const way = ways[host.app]
  const bucket = options.bucket ?? way.bucket
  const compress = way.compresses && options.compress

  const policy = await host.ask(UPLOAD_POLICY, { bucketName: isTestBuild() ? `${bucket}-test` : bucket })
  if (!policy.success) return policy
  if (!(options.isPdf ? ['pdf'] : way.types).some(type => file.type.includes(type))) return failed(way.wrongType)
  if (!compress && file.size > LARGEST_BYTES) return failed('单张图片不能超过10M')

  const content = compress ? await compressed(host, file) : file
  const form = uploadForm(policy.data, way.nameOf(content), content)
  const { status, body } = await send({ app: host.app, method: 'post', path: policy.data.host, body: form, token: null })
  const answer = body as (Envelope & { data?: { fileUrl?: string } | null }) | undefined
  const address = answer?.data?.fileUrl
  if (!address) return failed(status ? (answer?.msg ?? '') : noConnection)
  return succeeded(domains[bucket] ? address.replace(/^http:\/\/[^/]+/, `http://${domains[bucket]}`) : address)
}

/** The storage reads the fields in this order. */
function uploadForm({ callback, policy, accessid, signature }: UploadPolicy, name: string, file: File): FormData {
  const twoDigits = (part: number) => String(part).padStart(2, '0')
  const today = new Date()
  const form = new FormData()
  form.append('callback', callback)
  form.append('name', name)
  form.append('policy', policy)
  form.append('OSSAccessKeyId', accessid)
  form.append('success_action_status', '200')
  form.append('signature', signature)
  form.append('key', `${twoDigits(today.getMonth() + 1)}/${twoDigits(today.getDate())}/${name}`)
  form.append('file', file)
  return form
}

/** The platform sets above which size a picture is made smaller, and by how much. */
async function compressed(host: Host, file: File): Promise<File> {
  if (!file.type.startsWith('image/')) return file
  const configured = async (code: string) => Number((await host.ask(DISPOSE_BY_CODE, { code })).data)
  const thresholdMb = (await configured('CompressRatioSize')) || 1
  if (file.size <= thresholdMb * 1024 * 1024) return file
  const ratio = await configured('CompressRatio')
  if (!(ratio > 0 && ratio < 1)) return file
  return compressPicture(file, file.size * ratio)
}
