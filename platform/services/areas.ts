import { legacyOk, need, ok, type Routes } from '../service'
import { areaById, areas, olderAreaId, type Area } from '../stores/areas'

/** The lists begin with the country itself, and every code with the country's. */
const country: Area = { id: '6300000000000000000', parentId: '', level: 1, code: '', name: '中国', province: '中国', city: '', county: '', fullName: '中国' }

const areasOf = (level: string, name: unknown) =>
  [country, ...areas].filter(area => area.level === Number(level) && (!name || area.name === name))

const rowOf = ({ id, code, province, city, county, fullName }: Area) => ({ id, areaCode: `10${code}`, province, city, county, FullName: fullName })

/** The older gateway has ids of its own, and fills its codes up to six digits. */
function olderRowOf(area: Area) {
  const code = (digits: number) => (area.code.length >= digits ? `10${area.code.slice(0, digits).padEnd(6, '0')}` : null)
  const { province: Province, city: City, county: County } = area
  return { Id: olderAreaId(area), Province, City, County, ProvinceCode: code(2) ?? 10, CityCode: code(4), CountyCode: code(6) }
}

export const routes: Routes = {
  'GET /query/basics/areas/list': ({ query }) => ok(areasOf(need(query, 'level').level, query.name).map(rowOf)),
  'GET /query/basics/areas/area-info-list': ({ query }) => {
    const area = areaById(need(query, 'id').id)
    return ok(area ? [rowOf(area)] : [])
  },
  'GET /api_basedata/Areas/List': ({ query }) => legacyOk(areasOf(need(query, 'level').level, query.KeyWord).map(olderRowOf)),
}
