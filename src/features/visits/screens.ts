import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { CustomerItem } from './sign/records'

declare module '@/core/pages/screens' {
  interface Screens {
    SigninMap: { customerItem: CustomerItem }
    SetSignPosition: { customerItem: CustomerItem }
    MapEcho: { latitude?: number | string | null; longitude?: number | string | null }
    MissionCenterList: { showBack?: boolean }
  }
}

export const rows: ScreenRow[] = [
  { name: 'SigninMap', closeSwiper: true, load: () => import('./sign/SigninMap.vue') },
  { name: 'SetSignPosition', closeSwiper: true, load: () => import('./sign/SetSignPosition.vue') },
  {
    name: 'MapEcho',
    props: ({ latitude, longitude }) => ({ latitude: asNumber(latitude) ?? 0, longitude: asNumber(longitude) ?? 0 }),
    load: () => import('./address/MapEcho.vue'),
  },
]
