import type { ScreenRow } from '@/core/pages/screens'

/** Every screen of both applications. A screen's code comes with its first use. */
export const screens = Object.values(import.meta.glob<ScreenRow[]>('./*/screens.ts', { eager: true, import: 'rows' })).flat()
