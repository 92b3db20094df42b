import type { Component } from 'vue'
import type { App } from '../requests/services'

export type Params = Record<string, unknown>

export type Transition = 'pageIn' | 'fade' | 'fadeUp' | 'rightIn' | 'bottomIn' | 'topIn' | 'list' | 'none'

export type NoParams = Record<string, never>

/** Every screen that can be opened: its name, or its path where it has no name, with its params. A feature's `screens.ts` adds its own. */
export interface Screens {}
export type ScreenName = keyof Screens

/** The screens that are opened by `choose`, with what they answer. */
export interface Pickers {}

export interface OpenHow {
  anim?: Transition
  /** Takes the place of the page on top. */
  replace?: boolean
  /** A new page even where the same one is open. */
  fresh?: boolean
  /** Also closes the pages of these screens. */
  closing?: ScreenName[]
  /** Which application shows it, where both have the screen; the present one when absent. */
  app?: App
}

/** The params may be left out where none is required. */
export type OpenArguments<N extends ScreenName, How = OpenHow> =
  NoParams extends Screens[N] ? [params?: Screens[N], how?: How] : [params: Screens[N], how?: How]

/** One screen, as its feature's `screens.ts` lists it. */
export interface ScreenRow {
  /** The name under which the main app opens it; absent for a screen of the sub-app alone. */
  name?: ScreenName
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

/** The name and path in the row of a screen that both applications have: its path in the sub-app is its name. */
export const inBoth = (name: ScreenName) => ({ name, path: `/${name}` })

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

const pathKey = (path: string) => `/${path.replace(/^\//, '')}`.toLowerCase()
