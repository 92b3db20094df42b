import { shrink } from './shrink'
import ShrinkWorker from './shrink.worker?worker'

/** A picture of about the given size, made beside the page's own thread where the browser can draw there. */
export async function compressPicture(file: File, targetBytes: number): Promise<File> {
  const small = await inWorker(file, targetBytes)
    .catch(() => shrink(file, targetBytes))
    .catch(() => file)
  return small.size < file.size ? new File([small], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: small.type }) : file
}

function inWorker(file: File, targetBytes: number): Promise<Blob> {
  const worker = new ShrinkWorker()
  const answer = new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | undefined>) => (data ? resolve(data) : reject(new Error('No canvas in workers')))
    worker.onerror = reject
  })
  worker.postMessage({ file, targetBytes })
  return answer.finally(() => worker.terminate())
}
