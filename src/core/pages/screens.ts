import type { Component } from 'vue'

export type Params = Record<string, unknown>

export type Transition = 'pageIn' | 'fade' | 'fadeUp' | 'rightIn' | 'bottomIn' | 'topIn' | 'list' | 'none'

/** One screen, as its feature's `screens.ts` lists it. */
export interface ScreenRow {
  /** The name under which the main app opens it; absent for a screen of the sub-app alone. */
  name?: string
  /** Its path in the sub-app; absent for a screen of the main app alone. */
  path?: string
  load: () => Promise<{ default: Component }>
  /** Turns what callers pass (texts for numbers, `Id` for `id`, extras) into the screen's props. */
  props?: (params: Params) => Params
  /** In the main app: a white strip behind the status bar, only the free space, or drawn right under it. */
  statusBar?: 'strip' | 'space' | 'under'
  /** The swipe from the left edge belongs to the screen, as on a map. */
  closeSwiper?: boolean
  /** In the sub-app: comes back as it was when uncovered. The main app keeps every page. */
  keepAlive?: boolean
}

/** Finds rows by the name that callers use: as written, in camel case, or with the first letter raised. */
export function screenRegistry(rows: readonly ScreenRow[]) {
  const byName = new Map<string, ScreenRow>()
  const byPath = new Map<string, ScreenRow>()
  for (const row of rows) {
    // The first row of a path counts.
    const path = row.path && pathKey(row.path)
    if (path && !byPath.has(path)) byPath.set(path, row)
    if (!row.name) continue
    if (byName.has(row.name)) throw new Error(`Two screens are called ${row.name}`)
    byName.set(row.name, row)
  }
  return {
    named(name: string): ScreenRow | undefined {
      const camel = name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())
      return byName.get(name) ?? byName.get(camel) ?? byName.get(camel.charAt(0).toUpperCase() + camel.slice(1))
    },
    at: (path: string): ScreenRow | undefined => byPath.get(pathKey(path)),
  }
}

export type ScreenRegistry = ReturnType<typeof screenRegistry>

const pathKey = (path: string) => `/${path.replace(/^\//, '')}`.toLowerCase()
