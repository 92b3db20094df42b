/*
 * Describes the delivery screens twice: for the compiler, which parameters each one takes, and for
 * the router, which component it loads. A screen may be known by a name, a path or both, and the
 * two lists have to agree on them. Where a component needs numbers, flags or a nested object,
 * `props` converts the route's parameters first.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { SalesmanAddress } from './addresses/records'
import type { Shipment } from './parcels/records'
import type { ApplyTypeName } from './reprints/records'

/**
 * Declaration merging adds these keys to the shared `Screens` interface, so other features can add
 * theirs without touching this list.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    ViewLogistics: Shipment & { title?: string }

    '/supplementOutboundOrder': NoParams
    /** The same without mail orders, in the main app. */
    ReprintOutboundBill: NoParams
    '/reprintOutboundBillChooseOrder': { applyType: ApplyTypeName }
    /**
     * Name and path lead to the same row below, so both keys must keep the same parameters.
     */
    ReprintOutboundBillChooseOrder: { applyType: ApplyTypeName }
    /**
     * `mode` tells the two forms apart: editing needs the customer's id, viewing needs the status.
     */
    ReprintOutboundBillForm: { applyType: ApplyTypeName; orderId: string; orderNo: string } & (
      | { mode: 'edit'; customerId: string }
      /** Here `orderId` is the id of the application. */
      | { mode: 'view'; status: number }
    )
    SupplementPaySuccess: NoParams

    '/toMailOutboundChooseOrder': NoParams
    '/confirmMailOutboundOrder': NoParams
    '/mailOutOrderDetails': { id: string }

    '/addressList': { addressId?: string }
    '/createAddress': { id?: string }
    /** What is picked there is `wlAddr.currentPickAddr`. */
    AddrManage: Params
    AddAddr: { id?: string; info?: SalesmanAddress }
  }
}

/**
 * The components are imported dynamically, so one is fetched only when its screen is loaded.
 */
export const rows: ScreenRow[] = [
  {
    name: 'ViewLogistics',
    path: '/viewLogistics',
    // Gathers the loose parameters into the one `shipment` object. `from` is passed on unchecked,
    // since `sourceOf` falls back to the flags for a value it doesn't know.
    props: ({ id, from, title, ...params }) => ({
      title,
      shipment: {
        id,
        from,
        logisticsType: asNumber(params.logisticsType),
        isInvoice: asFlag(params.isInvoice),
        isFirstCampInfo: asFlag(params.isFirstCampInfo),
        isFromSupplementOutboundOrder: asFlag(params.isFromSupplementOutboundOrder),
      },
    }),
    load: () => import('./parcels/ViewLogistics.vue'),
  },

  { name: 'ReprintOutboundBill', path: '/supplementOutboundOrder', keepAlive: true, load: () => import('./reprints/OutboundBillHub.vue') },
  { name: 'ReprintOutboundBillChooseOrder', path: '/reprintOutboundBillChooseOrder', load: () => import('./reprints/ReprintOutboundBillChooseOrder.vue') },
  {
    name: 'ReprintOutboundBillForm',
    path: '/reprintOutboundBillForm',
    // The converted status comes after the spread, or the raw one would overwrite it.
    props: params => ({ ...params, status: asNumber(params.status) }),
    load: () => import('./application/ReprintOutboundBillForm.vue'),
  },
  { name: 'SupplementPaySuccess', load: () => import('./reprints/ReprintSubmitted.vue') },

  { path: '/toMailOutboundChooseOrder', keepAlive: true, load: () => import('./mail/ChooseBillsToMail.vue') },
  { path: '/confirmMailOutboundOrder', load: () => import('./mail/ConfirmMailOutboundOrder.vue') },
  { path: '/mailOutOrderDetails', load: () => import('./mail/MailOrderDetails.vue') },

  { name: 'AddrManage', path: '/addressList', load: () => import('./addresses/AddressList.vue') },
  { name: 'AddAddr', path: '/createAddress', load: () => import('./addresses/EditAddress.vue') },
]
