/*
 * Turns a shipment into the endpoint and query that trace it, and the answer into a flat list of
 * parcels. `traceRequest` lets `sourceOf` choose the endpoint and shapes the query to suit;
 * `parcelsOf` then unpacks what comes back. The remaining helpers read single steps and states of
 * a parcel.
 */
import { logisticsEndpoints } from './endpoints'
import type { LogisticsTraceSource, Parcel, Shipment, Trace, TracedShipment } from './records'

const sources = {
  OrderLogistics: logisticsEndpoints.ORDER_LOGISTICS_BUSINESS_GET,
  PaperFirstCamp: logisticsEndpoints.PAPER_FIRST_AUTH_LOGISTICS_GET,
  SupplementOutboundOrder: logisticsEndpoints.SUPPLEMENT_PRINT_ORDER_LOGISTICS,
  MailDeliveryOrder: logisticsEndpoints.OUNTBOUND_DIFFPRICE_OR_MAIL_LOGISTIC_GET,
} satisfies Record<LogisticsTraceSource, unknown>

function sourceOf({ from, isFromSupplementOutboundOrder, isFirstCampInfo }: Shipment): LogisticsTraceSource {
  // `from` may come unchecked from route parameters, so it counts only if it is an own key of
  // `sources`; else the flags decide.
  if (from && Object.keys(sources).includes(from)) return from
  return isFromSupplementOutboundOrder ? 'SupplementOutboundOrder' : isFirstCampInfo ? 'PaperFirstCamp' : 'OrderLogistics'
}

export function traceRequest(shipment: Shipment) {
  const { id, isInvoice = false, logisticsType } = shipment
  const source = sourceOf(shipment)
  return { endpoint: sources[source], query: source === 'OrderLogistics' ? { id, isInvoice } : { id, logisticsType } }
}

export function parcelsOf(answer: TracedShipment[] | null): Parcel[] {
  // The shared fields are spread last, so one that is present wins over the parcel's own, even if
  // it is null.
  const { logisticsTrajectoryGpsDtos: parcels, ...ofAll } = answer?.[0] ?? {}
  return (parcels ?? []).map(parcel => ({ ...parcel, ...ofAll }))
}

const LABEL_LENGTH = 3

/** The platform's own delivery writes name, phone and plate into one text, each behind a label. */
export function driverOf(acceptStation: string) {
  // The parts are known by their place alone. Cutting three characters turns `车牌：浙A8K216` into
  // `浙A8K216`; a missing part becomes empty text.
  const [name = '', phone = '', plate = ''] = acceptStation.split(',').map(part => part.slice(LABEL_LENGTH))
  return { driver: `${name} ${phone}`.trim(), plate }
}

const SIGNED_FOR = [301, 304]
const COMPLETED = 5

/**
 * `action` may be a number or text, hence the conversion. A missing one becomes NaN, which isn't
 * in the list.
 */
export const isSignedFor = ({ action }: Trace) => SIGNED_FOR.includes(Number(action))
export const isCompleted = (parcel: Parcel) => parcel.LogisticsDocmentState === COMPLETED
