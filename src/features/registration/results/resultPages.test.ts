/*
 * Checks which result screen a message from the outside registration page opens.
 */
import { expect, it } from 'vitest'
import { resultOfOutsidePage } from './resultPages'

// Type 2 is RegisterResultType.submitted. A message of another type opens nothing, even with
// "success".
it.each([
  [{ type: 'registCustomer', customerId: 'success' }, ['RegisterSuccess', { type: 2 }]],
  [{ type: 'registCustomer', customerId: '82' }, ['SuccessDoorNotJoin', { DoorId: '82' }]],
  [{ type: 'registBranchRoom', customerId: '82' }, ['RegistrRoomSuccessful', {}, { anim: 'fade', replace: true }]],
  [{ type: 'firstCamp', customerId: 'success' }, undefined],
  [{}, undefined],
])('%j leads to %j', (event, page) => {
  expect(resultOfOutsidePage(event)).toEqual(page)
})
