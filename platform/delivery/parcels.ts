/*
 * Builds the answer to a parcel trace from fixed tables of steps. traced picks a table by carrier,
 * cuts it according to arrival and each parcel's place, and turns hour offsets into times counted
 * from sentAt. The present time plays no part, so the same shipment gives the same trace whenever
 * it is asked for. The map page and the maker of waybill numbers are independent of it.
 */
import dayjs from 'dayjs'
import { TIME } from '../times'

export interface Shipment {
  waybill: string
  carrier: string
  sentAt: string
  address: string
  hasArrived: boolean
  parcels?: number
}

const OWN_DELIVERY = '平台直配'
const DRIVER = '司机：周师傅,电话：13800001234,车牌：浙A·8K216'

/**
 * The hours count from sentAt, not from the step before. Rows must stand in order of time with the
 * arrival last, since traced drops the last row of a shipment under way and reverses the rest.
 */
type Step = [hoursLater: number, action: number, actionTxt: string, acceptStation: string]

const byCarrier: Step[] = [
  [3, 1, '已揽收', '【杭州市】杭州医药仓营业点已揽收'],
  [8, 2, '运输中', '【杭州市】快件已到达杭州转运中心，正发往下一站'],
  [20, 202, '派送中', '【杭州市】快递员正在派件，请保持电话畅通'],
  [24, 301, '已签收', '【杭州市】快件已由本人签收'],
]
const byOwnVan: Step[] = [[3, 1, '已出库', ''], [18, 2, '配送中', DRIVER], [22, 301, '已送达', DRIVER]]

/** The answer of every trace: one element, with its parcels and their steps, the newest first. */
export function traced({ waybill, carrier, sentAt, address, hasArrived, parcels = 1 }: Shipment, origin: string) {
  const isPlatformDistribution = carrier === OWN_DELIVERY
  // An undefined end keeps every step, while -1 leaves out the arrival. A carrier's shipment under
  // way thus has three steps: its first parcel shows all three, its second only two.
  const steps = (isPlatformDistribution ? byOwnVan : byCarrier).slice(0, hasArrived ? undefined : -1)
  // Place 0 bears the bare waybill, and place 1 gets the suffix "-2".
  const parcelAt = (place: number) => ({
    logisticCode: place ? `${waybill}-${place + 1}` : waybill,
    logistics: carrier,
    routeMapUrl: `${origin}/parcels/map`,
    traces: steps
      // A later parcel is a step behind.
      .slice(0, hasArrived ? undefined : steps.length - place)
      .map(([hours, action, actionTxt, acceptStation]) => ({ action, actionTxt, acceptStation, acceptTime: dayjs(sentAt).add(hours, 'hour').format(TIME) }))
      .reverse(),
  })
  return [{ isPlatformDistribution, receivingAddress: address, logisticsTrajectoryGpsDtos: Array.from({ length: parcels }, (_, place) => parcelAt(place)) }]
}

/** Stands in for the carrier's map. */
export const routeMap = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><body style="margin:0;overflow:hidden">
<svg viewBox="0 0 390 220" preserveAspectRatio="xMidYMid slice" style="width:100vw;height:100vh;background:#eaf0e6" font-size="13" text-anchor="middle">
<path d="M0 170q120-50 200 0t190-20" fill="none" stroke="#bcd8ee" stroke-width="18"/>
<path d="M0 60h390M0 120h390M90 0v220M210 0v220M310 0v220" stroke="#fff" stroke-width="6"/>
<path d="M50 120h160V60h130" fill="none" stroke="#0f6eea" stroke-width="4" stroke-linejoin="round"/>
<circle cx="50" cy="120" r="13" fill="#12a150"/><circle cx="340" cy="60" r="13" fill="#e8830c"/>
<g fill="#fff"><text x="50" y="125">发</text><text x="340" y="65">收</text></g></svg>`

/** Of the parcel with an order's goods. */
export const waybillOf = ({ orderNo }: { orderNo: string }) => `SF${orderNo.slice(-13)}`
