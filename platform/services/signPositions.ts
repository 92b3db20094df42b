/*
 * Keeps one sign-in position for each customer, which the app sets on a first visit and reads back
 * later. The customer counts as a first visit until a position is stored.
 */
import { need, ok, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { SIGN_RANGE, signPositionOf, signPositions } from '../stores/signPositions'

/**
 * needCustomer comes first, so an unknown customer is refused instead of passing for a first
 * visit.
 */
const positionFor = (query: unknown) => signPositionOf(needCustomer(need(query, 'customerId').customerId).id)

export const routes: Routes = {
  'GET /query/expandbusiness/medicalize/medicalize-isfirst': ({ query }) => ok(!positionFor(query)),
  'GET /query/expandbusiness/medicalize/get-longitude-latitude': ({ query }) => {
    const position = positionFor(query)
    return ok(position ? { longitude: position.lng, latitude: position.lat } : null)
  },
  'GET /query/expandbusiness/medicalize/signconfig': () => ok({ range: SIGN_RANGE, signDateTime: null }),
  'POST /usecase/expandbusiness/medicalize/first-update-customer-longitude-latitude': ({ body }) => {
    const { customerId, longitude, latitude } = need(body, 'customerId', 'longitude', 'latitude')
    // A second call replaces the earlier position.
    signPositions.current.set(needCustomer(customerId).id, { lng: Number(longitude), lat: Number(latitude) })
    return ok(true)
  },
}
