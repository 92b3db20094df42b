import { asFlag, asNumber } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { CommercialBinding } from '@/features/customers/records'
import type { BindingType, DigestionManager } from './people/records'

declare module '@/core/pages/screens' {
  interface Screens {
    ChainChoose: NoParams
    /** No more of the store than this, as the sub-app writes it into its address. `isSecondStep`: it is in a chain already. */
    ChainSetting: { id: string; customerName: string; customerType: number; isSecondStep?: boolean }
    BindSuccess: { MianOfficeId: string }
    '/BusinessBind': NoParams
    BusinessBindInfoDetail: { childData: CommercialBinding[]; company?: CommercialBinding }
    ChooseBindDigestionCustomer: { id: string; type: BindingType; isAssistant?: boolean }
    /** With it, "返回" is one page back; without, the tab of customers. */
    BindDigestionSuccess: { fromPage?: 'ChooseBindDigestionCustomer' }
    /** It binds the customers; without any it is a picker of speakers, of one department or of all. */
    DigestionList: { customerIds: string[] } | { departmentId?: string }
    MedicalAssistant: { id: string }
    ConfirmToSelectCustomerList: { selectList: { customerId: string }[] }
  }
  interface Pickers {
    DigestionList: DigestionManager
  }
}

export const rows: ScreenRow[] = [
  { ...inBoth('ChainChoose'), load: () => import('./chains/ChainChoose.vue') },
  {
    name: 'ChainSetting',
    path: '/ChainSetting',
    keepAlive: true,
    props: params => ({ ...params, customerType: asNumber(params.customerType), isSecondStep: asFlag(params.isSecondStep) }),
    load: () => import('./chains/ChainSetting.vue'),
  },
  {
    ...inBoth('BindSuccess'), keepAlive: true, props: params => ({ id: params.MianOfficeId }), load: () => import('./chains/BindSuccess.vue'),
  },
  { path: '/BusinessBind', load: () => import('./commercial/BusinessBind.vue') },
  { name: 'BusinessBindInfoDetail', load: () => import('./commercial/BusinessBindInfoDetail.vue') },
  { name: 'ChooseBindDigestionCustomer', load: () => import('./people/ChooseBindDigestionCustomer.vue') },
  { name: 'BindDigestionSuccess', load: () => import('./people/BindDigestionSuccess.vue') },
  { name: 'DigestionList', path: '/meeting/SelectDigestion', load: () => import('./people/DigestionList.vue') },
  { name: 'MedicalAssistant', load: () => import('./people/MedicalAssistant.vue') },
  { name: 'ConfirmToSelectCustomerList', load: () => import('./people/ConfirmToSelectCustomerList.vue') },
]
