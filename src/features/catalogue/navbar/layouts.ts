/*
 * Decides what the navigation bar shows for each kind of screen. Kinds are described only in part,
 * and layoutFor lays that part over the layout before it, so the result can depend on where one
 * came from.
 */
import { Enum_NavbarShowType as Kind } from '@/features/goods/records'

export type NavbarButton = 'scan' | 'store' | 'message'

export interface NavbarLayout {
  hasBack: boolean
  centre: 'search' | 'title' | 'anchors'
  buttons: NavbarButton[]
  theme: 'main' | 'white'
}

const titled = { hasBack: true, centre: 'title' } as const

/** What a kind leaves open stays as it was. */
const layouts: Record<number, Partial<NavbarLayout>> = {
  [Kind.Home]: { hasBack: false, centre: 'search', buttons: [], theme: 'main' },
  [Kind.Category]: { ...titled, buttons: ['message'], theme: 'main' },
  [Kind.ProductDetails]: { ...titled, buttons: ['message'], theme: 'white' },
  [Kind.ProductSearchList]: { hasBack: true, centre: 'search', buttons: ['scan', 'message'], theme: 'main' },
  [Kind.MessageCenter]: { ...titled, buttons: ['message'] },
  [Kind.Home_Slide]: { hasBack: false, centre: 'search', buttons: ['store', 'message'], theme: 'main' },
  [Kind.ProductDetails_Slide]: { hasBack: true, centre: 'anchors', buttons: ['message'], theme: 'white' },
  [Kind.NewProductList]: { ...titled, buttons: [], theme: 'white' },
}

/**
 * MessageCenter names no theme: after ProductDetails it is white, after Home main. An unknown kind
 * gets a back button and a title, and keeps buttons and theme.
 */
export const layoutFor = (kind: number, before: NavbarLayout = { ...titled, buttons: [], theme: 'main' }): NavbarLayout =>
  ({ ...before, ...(layouts[kind] ?? titled) })
