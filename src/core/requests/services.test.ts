/*
 * Checks how paths become service addresses, which addresses count as the platform's own, and
 * which authorization a request to the web chat carries. The last goes through `send` with a
 * stubbed `fetch`, so nothing leaves the test.
 */
import { expect, it, vi } from 'vitest'

// These come before the dynamic imports below, because `services.ts` builds its address table and
// its set of own origins while it loads.
vi.stubEnv('VITE_SERVER_URL', 'http://main.example')
vi.stubEnv('VITE_LOG_URL', 'http://log.example')
vi.stubEnv('VITE_STORAGE_URL', 'https://storage.example')
vi.stubEnv('VITE_FIRST_BUSINESS_URL', 'https://first.example')
vi.stubEnv('VITE_WEB_CHAT_URL', 'https://chat.example')
vi.stubEnv('VITE_WEB_CHAT_ACCOUNT', 'N0001')
const { addressOf, isOwnService } = await import('./services')
const { send } = await import('./send')

// For `query/person` the port is 18000 + 73 = 18073. `api_customers` isn't in the table and falls
// back to the gateway, which is empty here, so the path stays relative.
it.each([
  ['/query/person/customer/customer-info', 'http://main.example:18073/query/person/customer/customer-info'],
  ['usecase/order/submit', 'http://main.example:19079/usecase/order/submit'],
  ['/query/expandbusiness/x', 'http://main.example:18201/query/expandbusiness/x'],
  ['/api/oss/GetWebUploadPolicy', 'https://storage.example/api/oss/GetWebUploadPolicy'],
  ['/api/log-record/add-burial-log', 'http://log.example:30535/api/log-record/add-burial-log'],
  ['/PersonQuery/api/v1/x', 'https://first.example/PersonQuery/api/v1/x'],
  ['/errormonitor/api/x', 'http://main.example:8030/errormonitor/api/x'],
  ['/api_customers/EmployeeCustomer/x', '/api_customers/EmployeeCustomer/x'],
  ['https://outside.example/upload', 'https://outside.example/upload'],
])('%s goes to its service', (path, address) => {
  expect(addressOf(path)).toBe(address)
})

it('knows the platform’s own services by their whole origin', () => {
  expect(isOwnService('http://main.example:18073/query')).toBe(true)
  expect(isOwnService('/api_customers/x')).toBe(true)
  // This begins with the main host's name, so a comparison of prefixes would accept it.
  expect(isOwnService('http://main.example.evil.example:18073/query')).toBe(false)
})

it('shows the web chat the platform’s account in place of the session', async () => {
  const sent = vi.fn(async () => new Response('{}'))
  vi.stubGlobal('fetch', sent)
  localStorage.setItem('Access-Token', 't1')
  await send({ app: 'main', method: 'post', path: 'https://chat.example/v1/list', body: { _time: '20240302090507' } })
  expect(sent.mock.lastCall).toMatchObject(['https://chat.example/v1/list', { headers: { Authorization: btoa('N0001:20240302090507') } }])
})
