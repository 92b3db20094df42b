/*
 * Keeps the filings that customers have made for goods needing one, seeded so that each state can
 * be seen. Customers 1 and 4 get the same five goods, and `filingOf` finds a filing by goods and
 * customer together.
 */
import { records } from '../records'
import { customerId } from './customers'
import { goodsNamed } from './goods'

export const FilingStatus = { underReview: 1, passed: 2, rejected: 3, expired: 4, withAssistant: 5 } as const

export interface FiledCertificate {
  certificateType: number
  certificatePhotoUrl: string
  certificateNumber: string
  certificateExpiryDay: string
}

/** A customer's newest application for goods that must be filed for. */
export interface Filing {
  customerId: string
  commodityId: string
  status: number
  remark: string
  doorHeadPhotos: string[]
  certifications: FiledCertificate[]
}

/**
 * Only the rejected and expired states explain themselves; the others fall back to an empty
 * remark.
 */
const remarks: Record<number, string> = { [FilingStatus.rejected]: '门头照不清晰，看不到门店名称', [FilingStatus.expired]: '备案已超过有效期' }

/** Two customers have one in every state. */
export const filings = records(() =>
  [1, 4].flatMap(number =>
    ['复方甘草口服溶液', '氨酚伪麻片', '复方福尔可定口服溶液', '氯雷伪麻缓释片', '消咳宁片'].map((name, place): Filing => ({
      customerId: customerId(number),
      commodityId: goodsNamed(name).id,
      status: place + 1,
      remark: remarks[place + 1] ?? '',
      doorHeadPhotos: ['/papers/storefront.svg'],
      certifications: [
        {
          certificateType: 3, certificatePhotoUrl: '/papers/permit.svg', certificateNumber: `PDY2024000${number}`, certificateExpiryDay: '2999-12-31 00:00:00',
        },
      ],
    })),
  ),
)

/**
 * Without a customer nothing matches, since each filing names one.
 */
export const filingOf = (commodityId: string, ofCustomer?: string) =>
  filings.current.find(filing => filing.commodityId === commodityId && filing.customerId === ofCustomer)
