const { compare } = new Intl.Collator('zh-Hans-CN')

/** For each letter, the first character that is spoken with it; Z first. */
const firsts = [...'A阿B丷C嚓D咑E妸F发G旮H哈J丌K咔L垃M呣N拏O喔P妑Q七R呥S仨T他W屲X夕Y丫Z帀'.matchAll(/(\w)(.)/g)].reverse()

const initialOf = (name: string) => firsts.find(([, , first]) => compare(first!, name) <= 0)?.[1] ?? '#'

/** Rows in the order of their names' pinyin, grouped by its first letter. */
export function byInitial<Row extends { name: string }>(rows: Row[]): [initial: string, rows: Row[]][] {
  const groups = new Map<string, Row[]>()
  for (const row of [...rows].sort((one, other) => compare(one.name, other.name))) {
    const initial = initialOf(row.name)
    groups.set(initial, [...(groups.get(initial) ?? []), row])
  }
  return [...groups]
}
