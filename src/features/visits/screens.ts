/*
 * Declares what each field work screen takes when it is opened, and registers the component behind
 * each name. The declarations merge into the interfaces of the core module, while the rows carry
 * the runtime side: a lazy import and, where the parameters don't fit the component as they come,
 * a function that turns them into props. A screen's name has to be the same in both places.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { AddressInfo, AddressParams } from './address/records'
import type { Task, TaskKind, TaskTab } from './centre/records'
import type { CustomerItem } from './sign/records'
import type { InventoryCount } from './stock/records'
import type { VisitTask } from './tasks/records'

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
    /** Opens with the task's record, or with its id alone. */
    MissionCenterDetail: { info?: Task; id?: string; type: TaskKind; tab: TaskTab; isGetTask?: boolean }
    /**
     * The parameter is written with a capital, the component's prop is not; the row below maps one
     * to the other.
     */
    MissionCenterMore: { Id: string }
    SignVisitList: NoParams
    /**
     * These three fields are all that a caller must supply, so a task from the centre's list can
     * be passed as well as a visit task.
     */
    VisitTaskDetail: { info: Pick<VisitTask, 'id' | 'startDate' | 'endDate'> }
    ChooseVisitCustomer: { id: string }

    StockTaking: NoParams
    StockTakingInfo: { info: InventoryCount }
    StockTakingEdit: { info: InventoryCount }
  }
  // What is picked on each of the two screens, under the same names as their parameters above: an
  // address record, or a plain string for the city.
  interface Pickers {
    MapAddress: AddressInfo
    MapCityList: string
  }
}

/**
 * Each component is imported only when its load function is called, so listing a screen here
 * doesn't load it.
 */
export const rows: ScreenRow[] = [
  { name: 'SigninMap', closeSwiper: true, load: () => import('./sign/SigninMap.vue') },
  { name: 'SetSignPosition', closeSwiper: true, load: () => import('./sign/SetSignPosition.vue') },
  {
    name: 'MapEcho',
    // Coordinates may come as text or be absent. Where asNumber yields nothing, 0 stands in, so
    // the map gets two numbers.
    props: ({ latitude, longitude }) => ({ latitude: asNumber(latitude) ?? 0, longitude: asNumber(longitude) ?? 0 }),
    load: () => import('./address/MapEcho.vue'),
  },
  { name: 'VisitSetMap', closeSwiper: true, load: () => import('./sign/VisitSetMap.vue') },
  { ...inBoth('MapAddress'), closeSwiper: true, keepAlive: true, load: () => import('./address/AddressPage.vue') },
  { ...inBoth('MapCityList'), load: () => import('./address/CityPage.vue') },

  { name: 'MissionCenterList', props: ({ showBack }) => ({ showBack: asFlag(showBack) }), load: () => import('./centre/MissionCenterList.vue') },
  {
    name: 'MissionCenterDetail',
    // An id of its own wins over that of the record, so both ways of opening give the component
    // one. The spread must come first, or it would put an absent id back over the derived one.
    props: params => ({ ...params, id: params.id ?? (params.info as Task | undefined)?.id }),
    load: () => import('./centre/MissionCenterDetail.vue'),
  },
  { name: 'MissionCenterMore', props: ({ Id }) => ({ id: Id }), load: () => import('./centre/MissionCenterMore.vue') },
  { name: 'SignVisitList', load: () => import('./tasks/SignVisitList.vue') },
  { name: 'VisitTaskDetail', load: () => import('./tasks/VisitTaskDetail.vue') },
  { name: 'ChooseVisitCustomer', load: () => import('./tasks/ChooseVisitCustomer.vue') },

  { name: 'StockTaking', load: () => import('./stock/StockTaking.vue') },
  { name: 'StockTakingInfo', load: () => import('./stock/StockTakingInfo.vue') },
  { name: 'StockTakingEdit', load: () => import('./stock/StockTakingEdit.vue') },
]
