import { icons } from '@/kit/icons'

const drawn = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-60 -12 144 48"><path d="${path}" fill="none" stroke="#c8cfd9" stroke-linejoin="round"/></svg>`

/** They keep the banners' place until the server's are there. */
export const placeholderBanners = [icons.goods, icons.coupon].map(path => ({ image: `data:image/svg+xml,${encodeURIComponent(drawn(path))}` }))
