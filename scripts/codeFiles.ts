import { posix } from 'node:path'
import { fileURLToPath } from 'node:url'
import { normalizePath, type Plugin, type Rolldown } from 'vite'

const src = normalizePath(fileURLToPath(new URL('../src/', import.meta.url)))

/** These act when they are loaded, so each stays a file of its own. */
const [start, home] = [`${src}main/start.ts`, `${src}main/home.ts`]

/** The UI library's index imports all its controls: those that a file holds are named. */
const vant = (...controls: string[]) => controls.map(control => `../node_modules/vant/es/${control}/index.mjs`)
const isIndex = (id: string) => id.endsWith('/vant/es/index.mjs')

/** Each file holds what its roots import and no earlier file has. A control that has become common joins a list. */
const layers: Record<string, string[]> = {
  basics: ['main/start.ts', 'core/screen/useRecord.ts', 'kit/frame/PageFrame.vue'],
  // The walked build has more rows. In the home screen's file, they would bring all of that into the sub-app's start.
  rows: ['features/screens.ts', '../e2e/trial/screens.ts'],
  controls: [
    'core/phone/map.ts', 'core/phone/sharing.ts', 'core/screen/pause.ts', 'core/screen/usePagedList.ts',
    'core/screen/useLeaveOnFailure.ts', 'core/screen/useRefresh.ts', 'core/screen/useSelection.ts',
    'core/values/businessNature.ts', 'core/values/dates.ts', 'core/values/money.ts', 'core/values/present.ts', 'core/values/shorten.ts',
    'kit/buttons/CallButton.vue', 'kit/buttons/CopyButton.vue', 'kit/buttons/FoldButton.vue', 'kit/cards/IconLine.vue', 'kit/cards/InfoCard.vue',
    'kit/cards/InfoLines.vue', 'kit/cards/LinkRow.vue', 'kit/frame/ActionBar.vue', 'kit/frame/KvnTabs.vue', 'kit/frame/ResultFrame.vue',
    'kit/frame/SumBar.vue', 'kit/inputs/ChoiceChips.vue', 'kit/inputs/QuantityStepper.vue', 'kit/inputs/RadioRows.vue', 'kit/list/ColumnTree.vue',
    'kit/list/KvnScroll.vue', 'kit/list/SelectionBar.vue', 'kit/list/SelectionRow.vue', 'kit/list/SwipeRow.vue', 'kit/pictures/GoodsImg.vue',
    'kit/pictures/usePicturePreview.ts', 'kit/popup/FilterSheet.vue', 'kit/popup/ReasonDialog.vue', 'kit/search/FilterButton.vue',
    'kit/search/FilterInput.vue', 'kit/search/KvnSearchBar.vue', 'kit/search/NarrowingBar.vue', 'kit/states/WhenLoaded.vue',
    'kit/texts/NoticeStrip.vue', 'features/customers/endpoints.ts', 'features/customers/posts.ts', 'features/customers/records.ts',
    'kit/form/PeriodBoxes.vue', 'features/finance/FigureRow.vue',
  ],
  home: ['main/home.ts'],
  account: ['features/finance/account/AccountBalance.vue'],
  requests: [
    'RequestFrame.vue', 'CaseCard.vue', 'CaseFact.vue', 'CaseLink.vue', 'useDecision.ts', 'useRequest.ts',
  ].map(file => `features/requests/frame/${file}`),
  wheels: ['kit/form/TimeTags.vue', 'kit/area/AreaPicker.vue', ...vant('picker')],
  fields: ['kit/form/KvnField.vue', 'kit/form/FormRow.vue', 'kit/pictures/KvnUploaderNew.vue', 'kit/pictures/PictureSlot.vue', ...vant('field', 'form')],
  forms: ['kit/form/KvnForm.vue', ...vant('button', 'calendar', 'checkbox', 'checkbox-group', 'radio', 'radio-group')],
}

/** On a poor connection each further file costs more than some kilobytes too many. */
export function codeFiles(): Rolldown.CodeSplittingGroup[] {
  const fileOf = new Map<string, string>()
  return [
    // The phone's own pages need little more than this.
    { name: 'shell', test: /vite[\\/].*preload|src[\\/](shell[\\/]|core[\\/](settings|edition|pages[\\/]fetchThenImport))/, priority: 2 },
    {
      debugName: 'layers',
      priority: 1,
      includeDependenciesRecursively: false,
      name(id, modules) {
        if (!fileOf.size) Object.entries(layers).forEach(([name, roots]) => roots.forEach(root => reach(posix.join(src, root), name)))
        return id === start || id === home ? null : fileOf.get(id)

        function reach(id: string, name: string) {
          if (fileOf.has(id) || isIndex(id)) return
          fileOf.set(id, name)
          modules.getModuleInfo(id)?.importedIds.forEach(next => reach(next, name))
        }
      },
    },
  ]
}

/** Takes the place of the bundler's own helper around `import()`. */
export const importHelper: Plugin = {
  name: 'import-helper',
  enforce: 'pre',
  apply: 'build',
  load(id) {
    if (id !== '\0vite/preload-helper.js') return
    return `
      import { fetchThenImport } from '@/core/pages/fetchThenImport'
      export const __vitePreload = fetchThenImport
      export const __vitePreloadThunk = (...given) => fetchThenImport(...given).then(next => next?.())`
  },
}
