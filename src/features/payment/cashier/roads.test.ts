/*
 * Pins how a payment way becomes a road, and the exact text of the addresses and queries built for
 * it. The results are compared as whole strings, so a change in key order or encoding fails here
 * too.
 */
import { expect, it } from 'vitest'
import { aliProgramLink, miniProgramPayQuery, roadOf, sharePayAddress } from './roads'

const request = { AppId: 'A1', OrderId: '7', Amount: 12.5, openId: 'A1', paySign: 'a+b=', PayType: 1, sort: 2 }
const payer = { platformType: 2, merchantId: 'D', token: 'T/1', phone: '138', customerId: 'C' }

// Platform 2 has no entry of its own in `roads` and falls back to the modules. Platform 3 differs
// from 1 only in `alipay`.
it.each([
  [1, 'weChatProgram aliProgram friendCard friendLink transfer'],
  [5, 'weChatProgram aliProgram friendCard friendLink transfer'],
  [3, 'weChatProgram aliLink friendCard friendLink transfer'],
  [2, 'weChatModule aliModule friendLink friendLink transfer'],
])('how platform %i hands a payment over', (platform, roads) => {
  const ways = ['wxpay', 'alipay', 'sharewxpay', 'sharealipay', 'bank'] as const
  expect(ways.map(way => roadOf(platform, way)).join(' ')).toBe(roads)
})

// The friend's query lacks `token` and `sort`; `baofu` and `customerId` come from platform 5, not
// from the reader. `a+b=` stays unencoded.
it.each([
  [1, 'payer', 'platformType=2&OrderId=7&Amount=12.5&merchantId=D&paySign=a+b=&token=T/1&sort=2&PayType=1&apiCloudId=A1&phone=138'],
  [5, 'friend', 'platformType=2&OrderId=7&Amount=12.5&merchantId=D&paySign=a+b=&PayType=1&apiCloudId=A1&phone=138&baofu=true&customerId=C'],
] as const)('what the mini program of platform %i is told for the %s', (platform, reader, query) => {
  expect(miniProgramPayQuery(request, platform, reader, payer)).toBe(query)
})

it("Alipay's mini program gets its query twice, encoded", () => {
  expect(aliProgramLink('20', 'a=1&b=2')).toBe('alipays://platformapi/startapp?appId=20&page=pages%2Fpay%2Findex%3Fa%3D1%26b%3D2&query=a%3D1%26b%3D2')
})

// Unencoded, the `&` in `sign` would add a second `payType`, and its `#` would cut off the rest.
it("no field of the server's adds another to a friend's address", () => {
  const fields = { title: '代付', sign: 'a&payType=9#', description: '请付款', 'a&b': 1 }
  expect(sharePayAddress('https://shop.example/#/', request, 'D', fields)).toBe(
    'https://shop.example/#/pages/sharePay/index?divisionId=D&payType=1&platformType=2&sign=a%26payType%3D9%23&a%26b=1&apiCloudId=A1',
  )
})
