import type { OpenHow, ScreenName, Screens } from '@/core/pages/screens'

export const RegisterResultType = { authorised: 1, submitted: 2, branchRoom: 3 } as const
export type RegisterResultType = (typeof RegisterResultType)[keyof typeof RegisterResultType]

type Page<N extends ScreenName> = [screen: N, params: Screens[N], how?: OpenHow]
type NewStorePage = Page<'RegisterSuccess'> | Page<'SuccessDoorNotJoin'>

/** The platform answers a registration with "success" while it waits for review, and otherwise with the new store's id. */
export const resultOfNewStore = (customerId: string): NewStorePage =>
  customerId === 'success' ? ['RegisterSuccess', { type: RegisterResultType.submitted }] : ['SuccessDoorNotJoin', { DoorId: customerId }]

/** What the outside registration page tells when it has closed itself after a submit. */
interface Submitted {
  type?: string
  customerId?: string
}

export function resultOfOutsidePage({ type, customerId = '' }: Submitted): NewStorePage | Page<'RegistrRoomSuccessful'> | undefined {
  if (type === 'registBranchRoom') return ['RegistrRoomSuccessful', {}, { anim: 'fade', replace: true }]
  if (type === 'registCustomer') return resultOfNewStore(customerId)
}

/** A result takes the place of all that led to it: no back key finds a button that would do it again. */
export const inPlaceOfTheRoad: OpenHow = {
  replace: true,
  fresh: true,
  closing: ['NewCustomerReg', 'RegisterDoor', 'Registered', 'RegisterCustomer', 'NewRegistered'],
}
