import { settings } from '../settings'

export type App = 'main' | 'framework'

/** A port of the main host. Without a host all services answer on the page's own origin. */
const main = (port: number) => onPort(settings.serverUrl, port)
const onPort = (host: string, port: number) => host && `${host}:${port}`

/** The services with a read side on 180xx and a command side on 190xx. */
const twoSided = {
  system: 71, basics: 72, person: 73, activity: 74, aftersale: 75, commodity: 76, content: 77, coupon: 78, order: 79,
  pay: 80, performance: 81, balance: 83,
}

/** Where errors on phones are reported. It is only known by this name. */
const ERRORS = 'errormonitor'

/** The first two segments of a path → the address of the service behind it. */
const region: Record<string, string> = {
  ...Object.fromEntries(
    Object.entries(twoSided).flatMap(([service, port]) => [
      [`query/${service}`, main(18_000 + port)],
      [`usecase/${service}`, main(19_000 + port)],
    ]),
  ),
  'query/expandbusiness': main(18_201),
  'usecase/expandbusiness': main(19_201),
  'query/xs-loan': main(18_017),
  'api/basics': main(28_072),
  'api/poct': main(18_073),
  'api/coupon-mall': main(18_078),
  'api/outsourcing': main(27_073),
  'api/oss': settings.storageUrl,
  'api/Vod': settings.videoUrl || main(19_095),
  'api/burial': settings.trackingUrl || main(30_517),
  'api/log-record': onPort(settings.logUrl, 30_535),
  'api/login': onPort(settings.accountUrl, 5_005),
  'api/organization': onPort(settings.accountUrl, 5_005),
  'api/oauth': onPort(settings.accountUrl, 5_005),
  'api/credential': onPort(settings.accountUrl, 5_005),
  'PersonQuery/api': settings.firstBusinessUrl,
  [ERRORS]: main(8_030),
}

/** The two applications reach the trace-code service on ports of their own. */
const traceCodes: Record<App, string> = { main: main(28_079), framework: main(18_079) }

/** The whole address of a server path; whole addresses stay as they are. */
export function addressOf(path: string, app: App = 'main'): string {
  if (/^https?:\/\//i.test(path)) return path
  const plain = path.replace(/^\/+/, '')
  return `${baseOf(plain, app)}/${plain}`
}

function baseOf(path: string, app: App): string {
  const [first = '', second = ''] = path.split('/')
  // The main app finds a service by its name anywhere in the path.
  const key = (app === 'main' ? path.includes(ERRORS) : first === ERRORS) ? ERRORS : `${first}/${second}`
  if (key === 'api/tracecode') return traceCodes[app]
  return region[key] ?? (/^(client)?api_/.test(key) ? settings.gatewayUrl : '')
}

const originOf = (address: string) => new URL(address, location.href).origin
const ownOrigins = new Set([location.href, settings.gatewayUrl, ...Object.values(region), ...Object.values(traceCodes)].map(originOf))

/** Only the platform's own services may see the session token. */
export const isOwnService = (address: string) => ownOrigins.has(originOf(address))

/** The outside web-chat service knows the platform by an account of its own. */
export const isWebChat = (address: string) => settings.webChatUrl !== '' && address.startsWith(settings.webChatUrl)
