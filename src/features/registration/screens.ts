import { asNumber } from '@/core/pages/params'
import type { Coming, ScreenRow } from '@/core/pages/screens'
import { RegisterResultType } from './results/resultPages'

type OfStore = { param: { customerId: string } }

declare module '@/core/pages/screens' {
  interface Screens extends Coming<'NewCustomerReg' | 'ReginsMoreRoom' | 'RegisterDoor' | 'Registered' | 'RegisterCustomer' | 'NewRegistered' | 'ViewStoreAccount'> {
    RegisterSuccess: { type: RegisterResultType } & Partial<OfStore>
    RegistrRoomSuccessful: NoParams
    SuccessfulAuthorization: OfStore
    SuccessDoorNotJoin: { DoorId: string }
    SuccessDoor: { DoorId: string }
  }
}

const result = () => import('./results/RegisterSuccess.vue')

export const rows: ScreenRow[] = [
  { name: 'RegisterSuccess', load: result, props: ({ type, param }) => ({ type: asNumber(type), param }) },
  { name: 'RegistrRoomSuccessful', load: result, props: () => ({ page: 'RegistrRoomSuccessful', type: RegisterResultType.submitted }) },
  { name: 'SuccessfulAuthorization', load: result, props: ({ param }) => ({ page: 'SuccessfulAuthorization', type: RegisterResultType.authorised, param }) },
  { name: 'SuccessDoorNotJoin', load: () => import('./results/SuccessDoorNotJoin.vue') },
  { name: 'SuccessDoor', load: () => import('./results/SuccessDoor.vue') },
]
