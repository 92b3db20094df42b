/*
 * Declares which parameters the invoice screens take and lists the rows that lead to their
 * components. Each row's props function turns the parameters of the caller into the props of the
 * component, which is imported only when load is called.
 */
import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { BusinessNature } from '@/core/values/businessNature'
import type { InvoiceViewRecord } from './records'

/**
 * Merged into the shared interfaces; the keys have to match the row names below.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    /** The record comes as it is, or as `item`. */
    LookInvoiceInfo: (InvoiceViewRecord | { item: InvoiceViewRecord }) & { from?: 'outboundOrder' }
    ApplyInvoiceForm: { CustomerId: string; OrderId: string }
    InvoiceModifyRecord: { customerId: string; BusinessNature?: BusinessNature }
  }
  interface Pickers {
    /** It answers nothing. Laid over a page, it leaves the sheet under it as it is. */
    InvoiceModifyRecord: never
  }
}

export const rows: ScreenRow[] = [
  {
    name: 'LookInvoiceInfo',
    path: '/viewInvoice',
    // Both names are taken out first, so a record passed as it is doesn't carry `from` along.
    props: ({ item, from, ...record }) => ({ record: item ?? record, isReprint: from === 'outboundOrder' }),
    load: () => import('./view/InvoiceInfo.vue'),
  },
  {
    name: 'ApplyInvoiceForm',
    props: ({ CustomerId, OrderId }) => ({ customerId: CustomerId, orderId: OrderId }),
    load: () => import('./reissue/ReissueInvoice.vue'),
  },
  {
    name: 'InvoiceModifyRecord',
    path: '/InvoiceModifyRecord',
    props: ({ customerId, BusinessNature }) => ({ customerId, nature: asNumber(BusinessNature) }),
    load: () => import('./titles/InvoiceModifyRecord.vue'),
  },
]
