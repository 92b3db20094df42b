/*
 * Times the first cards of the coupon mall when the answer for each kind holds 999 packages, made
 * up by packagesOf.
 */
import type { Measure } from './tools'

const packagesOf = (sellType: number) =>
  Array.from({ length: 999 }, (_, place) => {
    // The kind is part of the id, so package 0 of one kind and package 0 of another stay distinct.
    const id = `${sellType}-${place}`
    const face = { commodityName: `第${place + 1}号券包`, price: sellType === 1 ? 19.9 : 0, icon: '/banners/paid-package.svg' }
    return { ...face, id, commodityId: id, packageId: id, sellType, operationStatus: 1, operationStatusTxt: '立即领取' }
  })

export const measures: Measure[] = [
  {
    what: 'From the answer with 999 coupon packages of each kind to the first cards',
    aim: 500,
    async take(phone) {
      await phone.page.route('**/coupon-commodities?*', route => {
        // The kind asked for stands in the query, so one route serves them all.
        const data = packagesOf(Number(new URL(route.request().url()).searchParams.get('Type')))
        return route.fulfill({ json: { success: true, code: 0, data } })
      })
      await phone.slowDown()
      return phone.timeUntil('第1号券包', phone.top.getByText('券商城'), 'answer')
    },
  },
]
