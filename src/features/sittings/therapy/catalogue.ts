import { read } from '@/core/requests/endpoints'
import { mapResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'

export interface TherapyConfig {
  id: string
  name: string
  /** What it earns to carry the therapy through at a customer. */
  remark?: string | null
}

export const THERAPY_CONFIGS = read<void, TherapyConfig[] | null>('/query/expandbusiness/therapy-penetration/therapy-config-infos')

export const NO_THERAPIES = '当前事业部还未配置【疗法】数据，请等待后台配置完成'

/** The therapies of the salesman's division, in the server's order. */
export function useTherapies(host = useHost()) {
  return useRecord(async () => mapResult(await host.ask(THERAPY_CONFIGS), therapies => therapies ?? []))
}
