/*
 * Answers a request for a picture of goods with an SVG drawn on the spot from their record. The
 * route finds the goods by the first run of digits in the path, picks a colour, draws a bottle or
 * a box depending on the unit, and sets the drawing on a ground in one 200 by 200 frame.
 */
import { fail, type Routes } from '../service'
import { goodsById, type Goods } from '../stores/goods'

const colours = ['#1f7ae0', '#12a182', '#e8743b', '#7b5cd6', '#d6455d', '#2a9db5', '#b8860b']
const FONT = 'font-family="PingFang SC, Noto Sans CJK SC, Noto Sans SC, sans-serif" text-anchor="middle"'

/**
 * Cuts the name at its first full-width bracket and shrinks the type so that a long name keeps to
 * the width: at 132, six characters get 19, the upper limit, and twelve get 11.
 */
function label({ name, specifications }: Goods, width: number, y: number) {
  const short = name.replace(/（.*/, '')
  return `<text x="100" y="${y}" font-size="${Math.min(19, width / short.length)}" font-weight="700" fill="#1b2430">${short}</text>
<text x="100" y="${y + 16}" font-size="9" fill="#66707d">${specifications}</text>`
}

const box = (goods: Goods, colour: string) => `<path d="M26 66l14-14h142l-8 14z" fill="${colour}" opacity=".55"/>
<path d="M174 66l8-14v82l-8 14z" fill="${colour}" opacity=".8"/><path d="M26 66h148v82H26z" fill="#fff"/>
<path d="M26 130q74-14 148 4v14H26z" fill="${colour}"/><text x="44" y="80" font-size="9" fill="${colour}">${goods.brandName}</text>
${label(goods, 132, 102)}`

const bottle = (goods: Goods, colour: string) => `<rect x="78" y="26" width="44" height="22" rx="4" fill="${colour}"/>
<path d="M82 48h36l26 22v96a8 8 0 0 1-8 8H64a8 8 0 0 1-8-8V70z" fill="${colour}" opacity=".45"/><path d="M56 84h88v66H56z" fill="#fff"/>
<text x="100" y="98" font-size="9" fill="${colour}">${goods.brandName}</text>${label(goods, 80, 120)}`

/** The pictures of goods are drawn from their records; `?side=1` shows another, on white. */
export const routes: Routes = {
  'GET /goods-pictures/*': ({ path, query }) => {
    const goods = goodsById(/\d+/.exec(path)?.[0])
    if (!goods) return { ...fail('图片不存在', 404), status: 404 }
    // Taking the colour from the last four digits keeps it the same at each request: an id ending
    // in 0010 takes index 3, and with side=1 index 4.
    const colour = colours[(Number(goods.id.slice(-4)) + Number(query.side ?? 0)) % colours.length]!
    const drawn = (goods.unit === '瓶' ? bottle : box)(goods, colour)
    const ground = `<path d="M0 0h200v200H0z" fill="#fff"/><path d="M0 0h200v200H0z" fill="${colour}" opacity="${query.side ? 0 : 0.1}"/>`
    return {
      type: 'image/svg+xml',
      body: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 200 200" ${FONT}>${ground}${drawn}</svg>`),
    }
  },
}
