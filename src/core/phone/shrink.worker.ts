/*
 * Shrinks pictures off the main thread; a failure is answered with undefined.
 */
import { shrink } from './shrink'

self.onmessage = async ({ data }: MessageEvent<{ file: File; targetBytes: number }>) =>
  self.postMessage(await shrink(data.file, data.targetBytes).catch(() => undefined))
