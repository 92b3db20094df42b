/**
 * Form bodies and queries, written and read. The platform stand-in reads with the same module what the app writes.
 */

/** A copy without empty texts, null and absent members, also inside nested records and lists. */
export function pruneEmptyParams<T>(value: T): T {
  if (Array.isArray(value)) return value.filter(isFilled).map(pruneEmptyParams) as T
  if (!isRecord(value)) return value
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, member]) => isFilled(member))
      .map(([key, member]) => [key, pruneEmptyParams(member)]),
  ) as T
}

/** True for a filter in which nothing is set. */
export const isAllObjectValuesEmpty = (filter: object) => !Object.values(filter).flat().some(isFilled)

/**
 * Gives every member a name with a capital first letter, as the older gateway expects, also in nested records and lists.
 * This changes the record itself.
 */
export function transFirstToUpper(record: object): Fields {
  const fields = record as Fields
  for (const [name, value] of Object.entries(fields)) {
    delete fields[name]
    fields[name.charAt(0).toUpperCase() + name.slice(1)] = value
    for (const nested of [value].flat()) if (isRecord(nested)) transFirstToUpper(nested)
  }
  return fields
}

const isFilled = (value: unknown) => value !== '' && value !== null && value !== undefined

/** Lists of plain values as a repeated key: `ids=1&ids=2`. */
export const encodeQuery = (params: object) => encode(params, 'repeated')

/** Lists and records by their place: `ids[0]=1&rows[0][id]=2`, with the brackets percent-encoded. */
export const encodeForm = (body: object) => encode(body, 'numbered')

function encode(record: object, lists: 'repeated' | 'numbered'): string {
  const pairs: string[] = []
  write('', record)
  return pairs.join('&')

  function write(key: string, value: unknown) {
    if (value === undefined || typeof value === 'function') return
    if (value instanceof Date) return write(key, value.toISOString())
    if (value === null || typeof value !== 'object') {
      pairs.push(`${encodeURIComponent(key)}=${encodeURIComponent(value === null ? '' : String(value))}`)
      return
    }
    const repeats = lists === 'repeated' && Array.isArray(value) && !value.some(item => item && typeof item === 'object')
    for (const [member, item] of Object.entries(value)) write(repeats ? key : key ? `${key}[${member}]` : member, item)
  }
}

type Fields = Record<string, unknown>

/** Reads either form back; every plain value comes as text. */
export function decodeForm(text: string): Fields {
  const fields: Fields = Object.create(null)
  for (const pair of text.replace(/^\?/, '').split('&')) {
    if (!pair) continue
    const [key = '', value = ''] = splitOnce(pair).map(part => decodeURIComponent(part.replace(/\+/g, ' ')))
    place(fields, key, value)
  }
  return listed(fields) as Fields
}

/** Puts a value at a key such as `rows[0][id]`; a key that comes again becomes a list. */
export function place(fields: Fields, key: string, value: unknown) {
  const [first = '', ...members] = key.replace(/\]/g, '').split('[')
  const path = [first, ...members]
  const last = path.pop()!
  let record = fields
  for (const member of path) {
    const next = record[member]
    // Only into the records made here. By the `__proto__` of anything else, such as a list, a link could change every object of the app.
    record = isRecord(next) ? next : (record[member] = Object.create(null) as Fields)
  }
  const before = record[last]
  record[last] = before === undefined ? value : Array.isArray(before) ? [...before, value] : [before, value]
}

/** Records whose keys are 0, 1, 2 … become lists. */
export function listed(value: unknown): unknown {
  if (!isRecord(value)) return value
  const entries = Object.entries(value).map(([key, member]) => [key, listed(member)] as const)
  const isList = entries.length > 0 && entries.every(([key], place) => key === String(place))
  return isList ? entries.map(([, member]) => member) : { ...Object.fromEntries(entries) }
}

function splitOnce(pair: string): [string, string] {
  const at = pair.indexOf('=')
  return at < 0 ? [pair, ''] : [pair.slice(0, at), pair.slice(at + 1)]
}

const isRecord = (value: unknown): value is Fields => {
  if (typeof value !== 'object' || value === null) return false
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === Object.prototype || prototype === null
}
