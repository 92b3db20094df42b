/*
 * Draws a picture for each kind of paper, all alike but for the title. The routes are made from
 * the table of titles at loading, and each request draws its picture anew.
 */
import type { Routes } from '../service'

/**
 * A key is part of the address: idFace is served as /papers/idFace.svg.
 */
const titles = {
  licence: '营业执照', permit: '许可证', copy: '许可证（副本）', idFace: '身份证人像面', idEmblem: '身份证国徽面', bankCard: '银行卡', invoice: '电子发票', idCard: '居民身份证', voucher: '银行电子回单',
  entrustLetter: '采购委托书', receipt: '出库单回执',
  storefront: '门店照片',
}

/**
 * Coordinates count in a box of 300 by 200 that is shown three times as large.
 */
const svg = (title: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="600" viewBox="0 0 300 200">
<path d="M0 0h300v200H0z" fill="#fdf8ec"/><path d="M10 10h280v180H10z" fill="none" stroke="#c9a85c" stroke-width="3"/>
<text x="150" y="56" font-size="22" font-weight="700" text-anchor="middle" fill="#8a6a22" font-family="serif">${title}</text>
<path d="M40 88h220M40 108h220M40 128h150M40 148h110" stroke="#ddd0b0" stroke-width="5"/>
<circle cx="232" cy="150" r="24" fill="none" stroke="#d9534f" stroke-width="3"/>
</svg>`

/** The pictures of the customers' licences, and of the staff's cards. */
export const routes: Routes = Object.fromEntries(
  Object.entries(titles).map(([name, title]) => [`GET /papers/${name}.svg`, () => ({ type: 'image/svg+xml', body: Buffer.from(svg(title)) })]),
)
