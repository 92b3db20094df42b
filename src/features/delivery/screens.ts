import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { SalesmanAddress } from './addresses/records'
import type { Shipment } from './parcels/records'
import type { ApplyTypeName } from './reprints/records'

declare module '@/core/pages/screens' {
  interface Screens {
    ViewLogistics: Shipment & { title?: string }

    '/supplementOutboundOrder': NoParams
    /** The same, by the name that the main app's cashier returns to. */
    ReprintOutboundBill: NoParams
    '/reprintOutboundBillChooseOrder': { applyType: ApplyTypeName }
    '/reprintOutboundBillForm': { applyType: ApplyTypeName; orderId: string; orderNo: string } & (
      | { mode: 'edit'; customerId: string }
      /** Here `orderId` is the application's. */
      | { mode: 'view'; status: number }
    )

    '/toMailOutboundChooseOrder': NoParams
    '/confirmMailOutboundOrder': NoParams
    '/mailOutOrderDetails': { id: string }

    '/addressList': { addressId?: string }
    '/createAddress': { id?: string }
    /** What is picked there is `wlAddr.currentPickAddr`. */
    AddrManage: Params
    AddAddr: { info?: SalesmanAddress }
  }
}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** A reprint or a mail order was made, or cancelled. */
    outboundBillsChanged: object
  }
}

const hub = { keepAlive: true, load: () => import('./reprints/SupplementOutboundOrder.vue') }

export const rows: ScreenRow[] = [
  {
    name: 'ViewLogistics',
    path: '/viewLogistics',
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

  { path: '/supplementOutboundOrder', ...hub },
  { path: '/ReprintOutboundBill', ...hub },
  { path: '/reprintOutboundBillChooseOrder', load: () => import('./reprints/ReprintOutboundBillChooseOrder.vue') },
  {
    path: '/reprintOutboundBillForm',
    props: params => ({ ...params, status: asNumber(params.status) }),
    load: () => import('./application/ReprintOutboundBillForm.vue'),
  },

  { path: '/toMailOutboundChooseOrder', keepAlive: true, load: () => import('./mail/ToMailOutboundChooseOrder.vue') },
  { path: '/confirmMailOutboundOrder', load: () => import('./mail/ConfirmMailOutboundOrder.vue') },
  { path: '/mailOutOrderDetails', load: () => import('./mail/MailOutOrderDetails.vue') },

  { name: 'AddrManage', path: '/addressList', load: () => import('./addresses/AddressList.vue') },
  { name: 'AddAddr', path: '/createAddress', load: () => import('./addresses/CreateAddress.vue') },
]
