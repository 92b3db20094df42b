/*
 * Builds the table of screens for the walked build: the shipped rows, then the showcase rows, then
 * the trial ones, whose components are loaded on demand. The type declarations have to name the
 * same trial screens as the rows.
 */
import type { ScreenRow } from '@/core/pages/screens'
import { screens as shipped } from '../../src/features/screens'
import { showcaseScreens } from '../../src/showcase/screens'

/**
 * Merged into the interfaces of the shipped module. TrialPage alone takes a parameter, its id.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    TrialPage: { id: string }
    TrialList: NoParams
    TrialForm: NoParams
    TrialPicker: NoParams
    TrialAddress: NoParams
    TrialPictures: NoParams
    TrialVideo: NoParams
    TrialFields: NoParams
  }
  interface Pickers {
    TrialPicker: string
  }
}

/**
 * Shared by three rows, so TrialPage, TrialList and TrialForm show the same component.
 */
const load = () => import('./TrialPage.vue')

/** In the walked build, the shipped screens and a few for trying out what carries them all. */
export const screens: ScreenRow[] = [
  ...shipped,
  ...showcaseScreens,
  { name: 'TrialPage', path: '/TrialPage', load, keepAlive: true },
  { name: 'TrialList', path: '/TrialList', load },
  { name: 'TrialForm', load },
  { name: 'TrialPicker', load: () => import('./TrialPicker.vue') },
  { name: 'TrialAddress', path: '/TrialAddress', keepAlive: true, load: () => import('./TrialAddress.vue') },
  { name: 'TrialPictures', path: '/TrialPictures', load: () => import('../../src/kit/pictures/pictures.showcase.vue') },
  { name: 'TrialVideo', load: () => import('../../src/kit/video/video.showcase.vue') },
  { name: 'TrialFields', load: () => import('../../src/kit/form/KvnForm.showcase.vue') },
]
