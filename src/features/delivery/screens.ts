import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { Shipment } from './parcels/records'

declare module '@/core/pages/screens' {
  interface Screens {
    ViewLogistics: Shipment & { title?: string }
  }
}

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
]
