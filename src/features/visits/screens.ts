import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { AddressInfo, AddressParams } from './address/records'
import type { CustomerItem } from './sign/records'

declare module '@/core/pages/screens' {
  interface Screens {
    SigninMap: { customerItem: CustomerItem }
    SetSignPosition: { customerItem: CustomerItem }
    MapEcho: { latitude?: number | string | null; longitude?: number | string | null }
    VisitSetMap: { customerItem: CustomerItem }
    /** In a browser, these two stand for the phone's windows: ask `pickAddress` and `pickCity`. */
    MapAddress: AddressParams
    MapCityList: NoParams

    MissionCenterList: { showBack?: boolean }
  }
  interface Pickers {
    MapAddress: AddressInfo
    MapCityList: string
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
  { name: 'VisitSetMap', closeSwiper: true, load: () => import('./sign/VisitSetMap.vue') },
  { name: 'MapAddress', path: '/MapAddress', closeSwiper: true, keepAlive: true, load: () => import('./address/AddressPage.vue') },
  { name: 'MapCityList', path: '/MapCityList', load: () => import('./address/CityPage.vue') },
]
