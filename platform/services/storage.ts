import { fail, need, ok, originOf, UploadedFile, type Fields, type Routes } from '../service'

/** Stored files by bucket and object name. They outlive a reset, as the pictures on open screens do. */
const stored = new Map<string, UploadedFile>()

const buckets = /^kvn-(good-skus|cualifications|basedata)(-test)?$/
const formFields = ['callback', 'name', 'policy', 'OSSAccessKeyId', 'success_action_status', 'signature', 'key', 'file']

const signed = (bucket: string) => `signed-${bucket}`

/** The object storage: a policy for each upload, a form post straight to the storage, and the stored files. */
export const routes: Routes = {
  'GET /api/oss/GetWebUploadPolicy': call => {
    const { bucketName } = need(call.query, 'bucketName')
    if (!buckets.test(bucketName)) return fail('存储桶不存在')
    return ok({ host: `${originOf(call)}/storage`, policy: bucketName, accessid: 'local', signature: signed(bucketName), callback: 'fileUrl' })
  },

  'POST /storage': call => {
    const form = call.body as Fields
    const { policy: bucket, signature, key } = need(form, 'policy', 'signature', 'key')
    const isAllowed = signature === signed(bucket) && Object.keys(form).join() === formFields.join() && !call.headers.authorization
    if (!isAllowed || !(form.file instanceof UploadedFile)) return { status: 403, body: 'AccessDenied' }
    stored.set(`/storage/${bucket}/${key}`, form.file)
    return ok({ fileUrl: `${originOf(call)}/storage/${bucket}/${encodeURI(key)}` })
  },

  'GET /storage/*': ({ path }) => {
    const file = stored.get(decodeURI(path))
    return file ? { type: file.type, body: file.content } : { status: 404, body: 'NoSuchKey' }
  },
}
