import type { Page } from 'playwright-core'

export const KINDS = 450

interface Group {
  activityInfos: { commodityInfos: object[] }[]
}

/** The platform has fewer goods than a cart holds: each of a small cart's two lines stands in it many times, 20 of each. */
export const fillCart = (page: Page) =>
  page.route('**/salesman-info*', async route => {
    const json = (await (await route.fetch()).json()) as { data: Group[] }
    json.data.forEach(({ activityInfos: [entry] }, group) => {
      const line = (place: number) => ({ ...entry!.commodityInfos[0], commodityId: `${group}-${place}`, buyCount: 20 })
      entry!.commodityInfos = Array.from({ length: KINDS / 2 }, (_, place) => line(place))
    })
    await route.fulfill({ json })
  })
