import { longId } from '../records'

/** A province, a city or a district. Areas never change, so a reset has nothing to put back. */
export interface Area {
  id: string
  /** "0" for a province. */
  parentId: string
  level: 1 | 2 | 3
  /** The administrative code: 2, 4 or 6 digits. */
  code: string
  name: string
  province: string
  city: string
  county: string
  /** The three names in one, a municipality's name once. */
  fullName: string
}

/** Each area is its code and its name; the code says what it lies in. 东莞市 has no districts, and 江苏省 two called 鼓楼区. */
const MAP = `
  11北京市 1101北京市 110101东城区 110105朝阳区 110108海淀区
  15内蒙古自治区 1507呼伦贝尔市 150702海拉尔区 150722莫力达瓦达斡尔族自治旗
  21辽宁省 2101沈阳市 210102和平区 210103沈河区 210106铁西区 2102大连市 210202中山区 210211甘井子区 2103鞍山市 210302铁东区 210381海城市
  32江苏省 3201南京市 320102玄武区 320106鼓楼区 320115江宁区 3203徐州市 320302鼓楼区 320303云龙区 3205苏州市 320508姑苏区 320583昆山市
  33浙江省 3301杭州市 330102上城区 330106西湖区 330108滨江区 330110余杭区 3302宁波市 330203海曙区 330212鄞州区
  42湖北省 4201武汉市 420102江岸区 420106武昌区 420111洪山区 4205宜昌市 420502西陵区 420528长阳土家族自治县
  44广东省 4401广州市 440104越秀区 440106天河区 4403深圳市 440304福田区 440305南山区 4419东莞市
  51四川省 5101成都市 510104锦江区 510107武侯区 510116双流区 5107绵阳市 510703涪城区 510781江油市
`

const names = new Map([...MAP.matchAll(/(\d+)(\S+)/g)].map(([, code = '', name = '']) => [code, name]))
/** An id is no code: a form that sends the one for the other is refused. */
const idOf = (code: string) => longId(63, code)

export const areas: Area[] = [...names].map(([code, name]) => {
  const [province = '', city = '', county = ''] = [2, 4, 6].map(digits => (digits <= code.length ? names.get(code.slice(0, digits)) : ''))
  return {
    id: idOf(code),
    parentId: code.length > 2 ? idOf(code.slice(0, -2)) : '0',
    level: (code.length / 2) as Area['level'],
    code,
    name,
    province,
    city,
    county,
    fullName: (province === city ? '' : province) + city + county,
  }
})

export const areaById = (id: unknown): Area | undefined => areas.find(area => area.id === String(id))

/** For seeds: `areaNamed('武侯区')`, or `areaNamed('徐州市鼓楼区')` where the last name is not enough. */
export function areaNamed(name: string): Area {
  const found = areas.find(area => area.fullName.endsWith(name))
  if (!found) throw new Error(`No area is called ${name}`)
  return found
}

/** What lies directly in an area; the provinces for "0". */
export const areasIn = (parentId: unknown): Area[] => areas.filter(area => area.parentId === String(parentId))

/** Province, city and district of an area, as far as it goes. */
export function areaPath(id: unknown): Area[] {
  const area = areaById(id)
  return area ? [...areaPath(area.parentId), area] : []
}

/** Whether an area is the other one, or lies in it. */
export const liesIn = (id: unknown, outerId: unknown): boolean => areaPath(id).some(area => area.id === String(outerId))

/** The older gateway knows the same areas under ids of its own. */
export const olderAreaId = ({ code }: Area) => `a0000000-0000-4000-8000-${code.padStart(12, '0')}`

export const areaByOlderId = (id: unknown): Area | undefined => areas.find(area => olderAreaId(area) === id)
