/*
 * Mounts the older certificates form under a parent that keeps the papers in a ref, so that each
 * edit goes up and comes back down as the new model value.
 */
import { expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import MainStoreCertificates from './MainStoreCertificates.vue'
import { OlderStoreKind, type OlderFile } from './olderFile'

// Vitest hoists this above the imports, so the form gets the empty row although it is imported
// earlier.
vi.mock('../file/ValidityRow.vue', () => ({ default: () => null }))

it('hands edits up under the older names, and empties what another kind of store has not', async () => {
  const kind = ref(OlderStoreKind.drugstore)
  const papers = ref<OlderFile>({
    StateCenter: { IsTwoInOne: true, IsLegalPerson: true },
    ZzInfos: [{ Name: '药品经营许可证', No: 'DA1', Time: '', ImgList: [] }],
    PersonZzInfo: { Name: '采购人员', PersonName: '', IdCode: '', ImgList: [] },
  })
  const root = document.createElement('div')
  const render = () => h(MainStoreCertificates, { kind: kind.value, modelValue: papers.value, 'onUpdate:modelValue': edited => (papers.value = edited) })
  createApp({ render }).provide(hostKey, fakeHost()).mount(root)
  // An entry with an empty No yields [], which flatMap drops, so only the filled papers are left.
  const numbers = () => papers.value.ZzInfos.flatMap(({ No }) => No || [])

  await nextTick()
  Object.assign(root.querySelector('input[name=no]')!, { value: '9133' }).dispatchEvent(new Event('input'))
  await nextTick()
  expect(numbers()).toEqual(['9133', 'DA1'])
  // A clinic has no drug licence, so DA1 must go while the number just typed stays.
  kind.value = OlderStoreKind.clinic
  await nextTick()
  expect(numbers()).toEqual(['9133'])
})
