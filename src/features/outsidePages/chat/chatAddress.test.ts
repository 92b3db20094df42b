/*
 * Checks the parameters of the chat address, with and without data about who is writing.
 */
import { expect, it } from 'vitest'
import { settings } from '@/core/settings'
import { chatAddress } from './chatAddress'

it.each([
  [{ 事业部名称: 'A&B#1', 名字: '李"梅' }, '{"peerId":"10000001","nickName":"李\\"梅"}', '{"事业部名称":"A&B#1","名字":"李\\"梅"}'],
  [undefined, '{"peerId":"10000001","nickName":""}', '{}'],
])('tells the chat of %j', (serviceData, otherParams, customField) => {
  // Parsing the address again proves that `&`, `#` and quotes survive the encoding. The order of
  // the parameters counts too.
  expect([...new URL(chatAddress('62', serviceData)!, location.href).searchParams]).toEqual(Object.entries({
    accessId: settings.chatAccessId, fromUrl: settings.chatSite, urlTitle: settings.chatTitle, language: 'ZHCN', clientId: '62', otherParams, customField,
  }))
})
