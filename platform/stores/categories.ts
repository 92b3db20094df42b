import { longId } from '../records'

/** A shelf of the catalogue. Goods stand on the lowest level. */
export interface Category {
  id: string
  name: string
  children: Category[]
}

const shelves: Record<string, Record<string, string[]>> = {
  中西成药: {
    感冒呼吸: ['感冒发热', '止咳化痰', '咽喉用药', '鼻炎用药'],
    肠胃消化: ['胃炎胃痛', '腹泻便秘', '消化不良与肠道调理'],
    抗菌消炎: ['抗生素'],
    皮肤骨科: ['皮肤用药', '跌打镇痛'],
  },
  慢病用药: { 心脑血管: ['高血压', '冠心病'], 内分泌: ['糖尿病'], 特殊药品: ['特殊制剂'] },
  滋补保健: { 维生素矿物质: ['维生素', '补钙'], 滋补调养: ['补气养血'] },
  当季新品: { 即将上架: ['敬请期待'] },
  中药饮片: { 常用饮片: ['根茎类', '果实类'] },
  医疗器械: { 家用器械: ['检测仪器'], 医用耗材: ['护理耗材'] },
}

let count = 0
const node = (name: string, children: Category[] = []): Category => ({ id: longId(71, ++count), name, children })

export const categories: Category[] = Object.entries(shelves).map(([first, seconds]) =>
  node(first, Object.entries(seconds).map(([second, thirds]) => node(second, thirds.map(third => node(third))))),
)

const materialShelves = { 宣传物料: ['海报', '展架', '横幅', '折页'], 节庆物料: [], 包装耗材: ['购药袋', '药盒标签'], 促销礼品: ['文具', '日用品'] }

/** Materials have a tree of their own, of two levels. */
export const materialCategories: Category[] = Object.entries(materialShelves).map(([first, seconds]) => node(first, seconds.map(second => node(second))))

/** The category that passes the test, after those above it; empty when there is none. */
function pathTo(isIt: (category: Category) => boolean, among = [...categories, ...materialCategories]): Category[] {
  for (const category of among) {
    if (isIt(category)) return [category]
    const below = pathTo(isIt, category.children)
    if (below.length) return [category, ...below]
  }
  return []
}

export const categoryPath = (id: string) => pathTo(category => category.id === id)

export function categoryNamed(name: string): Category {
  const found = pathTo(category => category.name === name).at(-1)
  if (!found) throw new Error(`No category is called ${name}`)
  return found
}
