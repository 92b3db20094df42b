import type { Line } from '@/core/values/segments'
import { red } from '../frame/steps'
import type { Holder } from '../records'

const SOON_DAYS = 15

/** How long a holder keeps his variety. The server counts the days. */
export function releaseStateOf({ controlDays, bufferPeriodDays }: Pick<Holder, 'controlDays' | 'bufferPeriodDays'>): Line {
  const days = String(controlDays)
  if (controlDays > 0) return [{ text: '剩余释放时间：' }, controlDays > SOON_DAYS ? { text: days } : red(days), { text: '天' }]
  return [red(bufferPeriodDays > 0 ? `己过释放期，${bufferPeriodDays}天后将失去专销权` : '己过释放期，失去专销权')]
}
