import { need } from './service'
import { now } from './times'

/** The code that refuses a sign on a later day than its visit's or its plan's. */
export const DAY_HAS_CHANGED = 10_030

/** A sign as the app sends it. Its `medicalizeId` is a plan's id, or for a visit the customer's. */
export function needSign(body: unknown) {
  const { medicalizeId, signType, address, imgUrl } = need(body, 'medicalizeId', 'signType', 'address', 'longitude', 'latitude', 'imgUrl')
  return { medicalizeId, isSignIn: signType === '1', sign: { time: now(), address, photo: imgUrl } }
}
