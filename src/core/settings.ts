/**
 * What differs between installations, given at build time as VITE_… variables. An empty address means the page's own
 * origin, where the local platform answers; an empty key switches off what needs it.
 */
const env = import.meta.env as Record<string, string | undefined>

export type Edition = 'vdn' | 'tqm' | 'bxl'

export const settings = {
  edition: (env.VITE_EDITION ?? 'bxl') as Edition,
  /** The app's version, as package.json has it. */
  version: env.VITE_VERSION ?? '',

  /** Under which the phone shell knows this edition's app. */
  appId: env.VITE_APP_ID ?? '',

  /** The remote start script's host, https only, and the hash that the script must have. Without them none is run. */
  startScriptHost: env.VITE_START_SCRIPT_HOST ?? '',
  startScriptIntegrity: env.VITE_START_SCRIPT_INTEGRITY ?? '',

  /** The platform's main host, without a port: each service has its own. */
  serverUrl: env.VITE_SERVER_URL ?? '',
  /** The log service's host, without a port. */
  logUrl: env.VITE_LOG_URL ?? '',
  /** The account platform's host, without a port. */
  accountUrl: env.VITE_ACCOUNT_URL ?? '',
  /** Whole addresses, ports included. */
  storageUrl: env.VITE_STORAGE_URL ?? '',
  videoUrl: env.VITE_VIDEO_URL ?? '',
  trackingUrl: env.VITE_TRACKING_URL ?? '',
  firstBusinessUrl: env.VITE_FIRST_BUSINESS_URL ?? '',
  /** The older gateway, whose paths begin with "api_" or "clientapi_". */
  gatewayUrl: env.VITE_GATEWAY_URL ?? '',
  /** The outside web-chat service's open API, and the platform's account there. */
  webChatUrl: env.VITE_WEB_CHAT_URL ?? '',
  webChatAccount: env.VITE_WEB_CHAT_ACCOUNT ?? '',
  /** The outside work-order service's host alone. */
  workOrderHost: env.VITE_WORK_ORDER_HOST ?? '',
  /** Where the editions' user agreements and privacy policies lie. */
  agreementUrl: env.VITE_AGREEMENT_URL ?? '',
  /** Hosts under which stored pictures are shown; without one, the storage's own. */
  goodsPictureDomain: env.VITE_GOODS_PICTURE_DOMAIN ?? '',
  pictureDomain: env.VITE_PICTURE_DOMAIN ?? '',
}

/** Test builds store in buckets of their own. */
export const isTestBuild = () => import.meta.env.MODE.includes('development') && env.VITE_RUNMODE !== 'prd'
