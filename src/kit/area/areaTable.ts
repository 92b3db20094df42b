import { read } from '@/core/requests/endpoints'
import { explain, mapResult, succeeded, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import type { Area } from '@/core/values/areas'

/** Province, city, district. */
const levels = [1, 2, 3] as const
type Level = (typeof levels)[number]

export interface AreaRow extends Area {
  /** The administrative code: 2, 4 or 6 digits, beginning with that of the area around it. */
  code: string
}

/** A service that lists areas. Each has ids of its own, and a form sends those of the service that it speaks to. */
export type AreaSource = (host: Host, level: Level, name?: string) => Promise<ApiResult<AreaRow[]>>

type Name = string | null | undefined

/** The code without the "10" of the country in front and the zeros that some services add at the end. */
export const areaRow = (level: Level, id: string | number, code: unknown, province: Name, city: Name, county: Name): AreaRow =>
  ({ id: String(id), code: String(code ?? '').slice(2, 2 + 2 * level), province: province ?? '', city: city ?? '', county: county ?? '' })

export interface AreaRecord {
  id: string
  areaCode: string
  province?: Name
  city?: Name
  county?: Name
}

const AREALIST_GET = read<{ level: Level; name?: string }, AreaRecord[] | null>('/query/basics/areas/list')

export const platformAreas: AreaSource = async (host, level, name) =>
  mapResult(await host.ask(AREALIST_GET, { level, name }), rows =>
    (rows ?? []).map(({ id, areaCode, province, city, county }) => areaRow(level, id, areaCode, province, city, county)),
  )

export interface AreaTable {
  /** What lies directly in the area with that code; the provinces for an empty one. */
  within(code: string): AreaRow[]
  byId(id?: string): AreaRow | undefined
}

export function areaTable(rows: readonly AreaRow[]): AreaTable {
  const inner = new Map<string, AreaRow[]>()
  const ids = new Map<string | undefined, AreaRow>()
  for (const row of rows) {
    ids.set(row.id, row)
    // The lists begin with the country itself.
    if (!row.code || row.province === '中国') continue
    const outer = row.code.slice(0, -2)
    if (!inner.get(outer)?.push(row)) inner.set(outer, [row])
  }
  return { within: code => inner.get(code) ?? [], byId: id => ids.get(id) }
}

/** The province, city and district of a code. Where the code doesn't name one, the first on the list. */
export function pathTo(table: AreaTable, code: string): AreaRow[] {
  const path: AreaRow[] = []
  for (let rows = table.within(''); rows.length; rows = table.within(path.at(-1)!.code)) {
    path.push(rows.find(row => code.startsWith(row.code)) ?? rows[0]!)
  }
  return path
}

const tables = new Map<AreaSource, Promise<ApiResult<AreaTable>>>()
beforeSessionEnds(() => tables.clear())

/** All areas, some thousands: loaded once a session, and again only after a failure. */
export function loadAreaTable(host: Host, source = platformAreas): Promise<ApiResult<AreaTable>> {
  const table = tables.get(source) ?? load()
  tables.set(source, table)
  return table

  async function load() {
    const answers = await Promise.all(levels.map(level => source(host, level)))
    const failure = answers.find(answer => !answer.success)
    if (!failure) return succeeded(areaTable(answers.flatMap(answer => (answer.success ? answer.data : []))))
    tables.delete(source)
    explain(failure)
    return failure
  }
}
