import type { ScreenRow } from '@/core/pages/screens'

/** Every screen of both applications. Only the rows are loaded at start; a screen's code comes with its first use. */
export const screens = Object.values(import.meta.glob<ScreenRow[]>('./*/screens.ts', { eager: true, import: 'rows' })).flat()
