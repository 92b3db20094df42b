/*
 * Mounts two blocks of the older road on a fake host and checks what they emit after the user
 * types. The host answers by the end of the path, so both tests share the same districts and main
 * store.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import OlderStoreFields from './OlderStoreFields.vue'
import OlderBasicInformation from './OlderBasicInformation.vue'

const here = { province: '江苏省', city: '徐州市', county: '鼓楼区' }
/**
 * Two districts share one county name, and each has its city as Id, so the emitted AreaId shows
 * directly which of them was chosen.
 */
const districts = ['南京市', '徐州市'].map(City => ({ Id: City, Province: '江苏省', City, County: '鼓楼区' }))
const mainStore = { CustomerName: '康宁诊所', CustomerType: 2, BusinessNature: 2, Area: { Id: 'a' } }

/**
 * A path that is neither the area list nor the store's details gets an empty list.
 */
const host = fakeHost(path => succeeded(path.endsWith('Areas/List') ? districts : path.endsWith('InfoZz') ? mainStore : []))
const global = { provide: { [hostKey]: host }, stubs: { PageOverlay: true } }

it('a drugstore’s fields answer under the gateway’s names and area ids, and ask for no pictures', async () => {
  const fields = mount(OlderStoreFields, { props: { kind: 'Drugstore', defultAddr: here }, global })
  await flushPromises()
  await fields.get('[placeholder^=乡镇]').setValue('徐州市 中山北路')
  // The typed city does not stay in the address: "徐州市 中山北路" is emitted as "中山北路".
  expect(fields.emitted('getInfo')!.at(-1)).toMatchObject([{ AreaId: '徐州市', ReceivingAreaName: '江苏省徐州市鼓楼区', ReceivingInfo: { Address: '中山北路' } }])
  expect(fields.text()).not.toContain('上传')
})

it('a main store is edited under the gateway’s names, and its first state is kept apart', async () => {
  const block = mount(OlderBasicInformation, { props: { id: '1' }, global })
  await flushPromises()
  await block.get('[name=contactsName]').setValue('王医生')
  expect(block.emitted('getUserInfo')!.at(-1)).toMatchObject([{ ContactsName: '王医生', CustomerType: 2, BusinessNature: '非营利性', AreaId: 'a' }])
  // Checked after the edit, so it fails if the first state is emitted again or shares the object
  // being edited.
  expect(block.emitted('getOldInfo')).toEqual([[expect.not.objectContaining({ ContactsName: '王医生' })]])
  expect(block.emitted('changeBusinessNature')!.at(-1)).toEqual([false])
})
