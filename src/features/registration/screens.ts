/*
 * Registers the screens of store registration: the parameters each one takes, what the map picker
 * returns, and how each is loaded. The declarations extend the shared screen types, so code
 * elsewhere can open these screens with checked parameters. Each row pairs a name from Screens
 * with a lazy import and, where needed, a function that turns the parameters into the component's
 * props. A new screen needs an entry in both places.
 */
import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { Place } from '@/core/phone/map'
import type { IntentionFile } from './older/records'
import { RegisterResultType } from './results/resultPages'
import type { StoreRegistration } from './store/storeForm'

type OfStore = { param: { customerId: string } }

declare module '@/core/pages/screens' {
  interface Screens {
    NewCustomerReg: { searchName?: string; isOld?: boolean }
    RegCustomerInfo: { id: string }
    RegisterDoor: NoParams
    /**
     * Takes either the id of an existing store or a whole registration, both under param.
     */
    CheckPhone: OfStore | { param: StoreRegistration }
    ViewStoreAccount: OfStore
    ReginsMoreRoom: { step?: 'OneStep' | 'TwoStep' | 'ThreeStep'; id?: string; searchName?: string }

    RegisterSuccess: { type: RegisterResultType } & Partial<OfStore>
    RegistrRoomSuccessful: NoParams
    SuccessfulAuthorization: OfStore
    SuccessDoorNotJoin: { DoorId: string }
    SuccessDoor: { DoorId: string }

    Registered: NoParams
    RegisterCustomer: NoParams
    NewRegistered: NoParams
    AddCustomer: { phone: string; contactId: string; closesOpener?: boolean }
    RegisterCustomerInfo: { Id: string }
    /**
     * The whole file is the parameter object, and its row wraps it as the single prop file.
     */
    RegisterEdit: IntentionFile
    SubmitApplication: NoParams
    /**
     * Coordinates travel as texts, and openBigmap sends empty ones for a point that was never
     * located. The row turns them into numbers.
     */
    AddressMap: { lat?: string; lng?: string; MAddress?: string; type?: string }
  }
  // What the caller gets back from host.choose. It has no street, so openBigmap fills addresses
  // from address alone, while useStorePosition can use the street of a located place.
  interface Pickers {
    AddressMap: Omit<Place, 'street'> & { type?: string }
  }
}

/**
 * Three rows share this component. Two of them pass a page name and a fixed type, while
 * RegisterSuccess takes its type from the parameters.
 */
const result = () => import('./results/RegisterSuccess.vue')
/**
 * Serves two screens, which the component can tell apart only by the page prop.
 */
const olderAccount = () => import('./older/RegisterCustomer.vue')
/**
 * Both group offers get the door's id under the prop name doorId.
 */
const ofDoor: ScreenRow['props'] = ({ DoorId }) => ({ doorId: DoorId })

export const rows: ScreenRow[] = [
  { name: 'NewCustomerReg', load: () => import('./search/NewCustomerReg.vue') },
  { name: 'RegCustomerInfo', load: () => import('./search/RegCustomerInfo.vue') },
  { name: 'RegisterDoor', load: () => import('./store/RegisterStore.vue') },
  { name: 'CheckPhone', load: () => import('./account/CheckPhone.vue') },
  { name: 'ViewStoreAccount', load: () => import('./account/ViewStoreAccount.vue') },
  { name: 'ReginsMoreRoom', load: () => import('./branchRoom/RegisterBranchRoom.vue') },

  { name: 'RegisterSuccess', load: result, props: ({ type, param }) => ({ type: asNumber(type), param }) },
  { name: 'RegistrRoomSuccessful', load: result, props: () => ({ page: 'RegistrRoomSuccessful', type: RegisterResultType.submitted }) },
  { name: 'SuccessfulAuthorization', load: result, props: ({ param }) => ({ page: 'SuccessfulAuthorization', type: RegisterResultType.authorised, param }) },
  { name: 'SuccessDoorNotJoin', load: () => import('./results/GroupOffer.vue'), props: ofDoor },
  { name: 'SuccessDoor', load: () => import('./results/OlderGroupOffer.vue'), props: ofDoor },

  // The older road, on the older gateway.
  { name: 'Registered', load: () => import('./older/Registered.vue') },
  { name: 'RegisterCustomer', load: olderAccount, props: () => ({ page: 'RegisterCustomer' }) },
  { name: 'NewRegistered', load: olderAccount, props: () => ({ page: 'NewRegistered' }) },
  { name: 'AddCustomer', load: () => import('./older/form/AddCustomer.vue') },
  { name: 'RegisterCustomerInfo', load: () => import('./older/RegisterCustomerInfo.vue'), props: ({ Id }) => ({ id: Id }) },
  { name: 'RegisterEdit', load: () => import('./older/form/RegisterEdit.vue'), props: file => ({ file }) },
  { name: 'SubmitApplication', load: () => import('./older/SubmitApplication.vue') },
  {
    name: 'AddressMap',
    load: () => import('./older/AddressMap.vue'),
    props: ({ lat, lng, MAddress, type }) => ({ lat: asNumber(lat), lng: asNumber(lng), address: MAddress, type }),
  },
]
