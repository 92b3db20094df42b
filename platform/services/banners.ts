/*
 * Draws advertising banners as SVG text and serves them from one route for each entry of a table.
 * An entry holds two colours, two lines of text and a fragment of SVG. The routes are built from
 * the table once, when the module loads, while the picture itself is put together anew for each
 * request. A new entry in the table is therefore enough to get a new address, and renaming a key
 * changes the address of its banner.
 */
import type { Routes } from '../service'

interface Banner {
  /**
   * The gradient runs from the top left corner, in the first colour, to the bottom right one, in
   * the second.
   */
  colours: [from: string, to: string]
  /**
   * Title and text go into the markup as they stand, so a bare & or < in them would break the SVG.
   */
  title: string
  text: string
  /** Drawn in white and tints of it on a square of 100. */
  picture: string
}

/**
 * The key becomes part of the path: summer is served at /banners/summer.svg.
 */
const drawn: Record<string, Banner> = {
  summer: {
    colours: ['#0b7fd6', '#16b8c9'],
    title: '夏季用药节',
    text: '清凉解暑类 满 500 减 30',
    picture: `
      <circle cx="70" cy="30" r="17" fill="#ffd76a"/>
      <path d="M70 4v5M70 51v5M44 30h5M91 30h5M51.6 11.6l3.5 3.5M84.9 44.9l3.5 3.5M88.4 11.6l-3.5 3.5"
        stroke="#ffd76a" stroke-width="3.5" stroke-linecap="round"/>
      <path d="M30 26h22v9H30z" fill="#fff" opacity=".75"/>
      <path d="M27 38h28a7 7 0 0 1 7 7v41a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6V45a7 7 0 0 1 7-7z" fill="#fff"/>
      <path d="M20 54h42v24H20z" fill="#16b8c9" opacity=".28"/>
      <path d="M38 59h6v5h5v6h-5v5h-6v-5h-5v-6h5z" fill="#0b7fd6"/>
      <path d="M68 92a15 15 0 0 1 0-22 15 15 0 0 1 16-3c1 10-5 20-16 25z" fill="#fff" opacity=".55"/>`,
  },
  newGoods: {
    colours: ['#3a5bd9', '#7b6cf0'],
    title: '本月新品上架',
    text: '36 个品种，首单返利 5%',
    picture: `
      <path d="M50 22l38 17v38L50 94 12 77V39z" fill="#fff" opacity=".3"/>
      <path d="M50 56l38-17v38L50 94z" fill="#fff" opacity=".75"/>
      <path d="M50 56L12 39v38l38 17z" fill="#fff"/>
      <path d="M50 56L12 39 2 50l38 17zM50 56l38-17 10 11-38 17z" fill="#fff" opacity=".55"/>
      <path d="M41 12a9 9 0 0 1 9-9h9v18h-9a9 9 0 0 1-9-9z" fill="#ffd76a"/>
      <path d="M59 3h9a9 9 0 0 1 0 18h-9z" fill="#fff"/>
      <path d="M22 12v10M17 17h10M86 14v8M82 18h8" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`,
  },
  coupons: {
    colours: ['#d6291e', '#f08a3c'],
    title: '领券促单',
    text: '券包天天领，送客户更好开单',
    picture: `
      <path d="M6 24h88v18a9 9 0 0 0 0 18v18H6V60a9 9 0 0 0 0-18z" fill="#fff"/>
      <path d="M38 36l12 14 12-14M50 50v18M39 52h22M39 60h22" fill="none" stroke="#d6291e" stroke-width="4" stroke-linecap="round"/>`,
  },
  training: {
    colours: ['#0d8f6f', '#3fb56b'],
    title: '线上培训',
    text: '每周四 19:30，慢病用药讲堂',
    picture: `
      <rect x="6" y="16" width="88" height="58" rx="7" fill="#fff"/>
      <rect x="13" y="23" width="74" height="44" rx="3" fill="#0d8f6f" opacity=".16"/>
      <path d="M42 34l20 11-20 11z" fill="#0d8f6f"/>
      <path d="M38 74h24l4 12H34z" fill="#fff" opacity=".6"/>
      <rect x="26" y="85" width="48" height="6" rx="3" fill="#fff"/>
      <circle cx="88" cy="18" r="11" fill="#ffd76a"/>
      <path d="M88 12v6l4 3" fill="none" stroke="#0d8f6f" stroke-width="2.5" stroke-linecap="round"/>`,
  },
}

/**
 * Everything is laid out on 351 by 117 units and shown at three times that size. The picture's
 * square of 100 is scaled to 90 and begins at x 246, which leaves the text 226 units from x 20. At
 * size 13 that is room for about 17 full-width characters; the longest text here has 13 and ends
 * near 189.
 */
const svg = ({ colours: [from, to], title, text, picture }: Banner) => `<svg xmlns="http://www.w3.org/2000/svg" width="1053" height="351" viewBox="0 0 351 117">
<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
<path d="M0 0h351v117H0z" fill="url(#ground)"/>
<g fill="#fff" opacity=".08"><circle cx="290" cy="58" r="84"/><circle cx="290" cy="58" r="58"/><circle cx="24" cy="120" r="46"/></g>
<g fill="#fff" font-family="PingFang SC, Noto Sans CJK SC, Noto Sans SC, sans-serif">
<text x="20" y="50" font-size="23" font-weight="700">${title}</text><text x="20" y="76" font-size="13" opacity=".92">${text}</text>
</g>
<svg x="246" y="12" width="90" height="90" viewBox="0 0 100 100">${picture}</svg>
</svg>`

/** The pictures that the platform's staff would upload. */
export const routes: Routes = Object.fromEntries(
  Object.entries(drawn).map(([name, banner]) => [`GET /banners/${name}.svg`, () => ({ type: 'image/svg+xml', body: Buffer.from(svg(banner)) })]),
)
