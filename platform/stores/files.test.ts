/*
 * Checks that `fileOf` builds a new store's file from its registration while nothing has been
 * handed in.
 */
import { expect, it } from 'vitest'
import { addCustomer, customerNamed } from './customers'
import { fileOf } from './files'
import { newStoreId, registeredPapers } from './registrations'

it("a new store's file begins with the nature, the address and the licences of its registration", () => {
  const licences = [{ name: '营业执照', no: '91A', pictures: ['/a.png'] }, { name: '医疗机构执业许可证', no: 'PDY1', pictures: ['/b.png'] }]
  const clinic = addCustomer({ ...customerNamed('春晖门诊部'), id: newStoreId(), businessNature: 1, licences })
  // Without this entry `fileOf` would fall back to the earlier file, with the customer's own
  // address.
  registeredPapers.current.set(clinic.id, { address: '执照上的地址' })
  expect(fileOf(clinic)).toMatchObject({
    businessNature: 1,
    address: '执照上的地址',
    zzInfos: [{ no: '91A', imgList: ['/a.png'] }, { no: 'PDY1', imgList: ['/b.png'] }],
  })
})
