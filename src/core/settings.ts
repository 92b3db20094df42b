/**
 * What differs between installations, given at build time as VITE_… variables. An empty address means the page's own
 * origin, where the local platform answers; an empty key switches off what needs it. Each has its line in `.env.example`.
 */
const env = import.meta.env as Record<string, string | undefined>

/**
 * Pages and services of other makers. The local platform stands in for them too; beside a real server, one without a
 * value is not set up, and what needs it says so.
 */
const outside = (name: string, standIn: string) => env[name] ?? (env.VITE_SERVER_URL ? '' : standIn)

export type Edition = 'vdn' | 'tqm' | 'bxl'

export const settings = {
  edition: (env.VITE_EDITION ?? 'bxl') as Edition,
  /** The app's version, as package.json has it. */
  version: env.VITE_VERSION ?? '',

  /** Under which the phone shell knows this edition's app. */
  appId: outside('VITE_APP_ID', 'A0000000000'),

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
  /** The outside web-chat service's open API, the platform's account there, and the secret that signs for it. */
  webChatUrl: outside('VITE_WEB_CHAT_URL', '/outside/webChat'),
  webChatAccount: outside('VITE_WEB_CHAT_ACCOUNT', 'N00000000001'),
  webChatSecret: outside('VITE_WEB_CHAT_SECRET', 'local'),
  /** Its chat page, what that knows this edition by, and the reception that serves the field staff. */
  chatPageUrl: outside('VITE_CHAT_PAGE_URL', '/outside/webChat/wapchat.html'),
  chatAccessId: outside('VITE_CHAT_ACCESS_ID', '00000000-0000-0000-0000-000000000001'),
  chatSite: outside('VITE_CHAT_SITE', 'https://shop.example'),
  chatTitle: outside('VITE_CHAT_TITLE', '客服（业务端）'),
  chatPeerId: outside('VITE_CHAT_PEER_ID', '10000001'),
  /** The report server, and the password that it takes of every user. */
  reportServerAddress: outside('VITE_REPORT_SERVER_URL', '/outside/reports'),
  reportLoginPassword: outside('VITE_REPORT_PASSWORD', '246810'),
  /** The web app in which customers are registered and hand in their documents. Without it, the app's own screens do that. */
  firstCampUrl: env.VITE_FIRST_CAMP_URL ?? '',
  /** Sent for a corrected store of the older road that has no receiving phone of its own. */
  fallbackReceivingPhone: outside('VITE_FALLBACK_RECEIVING_PHONE', '13800000000'),
  /** Where the templates of a customer's papers lie, and the site from which he downloads the platform's own. */
  templateHost: outside('VITE_TEMPLATE_HOST', '/outside/templates'),
  profileDownloadSite: outside('VITE_PROFILE_DOWNLOAD_SITE', '/outside/profiles'),
  /** The film that explains exclusive sales. */
  promotionVideoUrl: outside('VITE_PROMOTION_VIDEO_URL', '/video/sample.webm'),
  /** The page of the platform's own web host on which the signing of a guarantee ends. */
  lenderCallbackUrl: outside('VITE_LENDER_CALLBACK_URL', '/website/callbackRiDudovIze.html'),
  /** The template of the entrust letter for special preparations. */
  entrustTemplateUrl: outside('VITE_ENTRUST_TEMPLATE_URL', 'https://shop.example/entrust-letter.doc'),
  /** The AI assistant's page. */
  linkAiUrl: outside('VITE_LINK_AI_URL', '/outside/linkAi'),
  /** The quick-test service's web app. */
  poctUrl: outside('VITE_POCT_URL', '/outside/poct'),
  /** The outside work-order service's host alone, and the key with which the phone signs for it. */
  workOrderHost: env.VITE_WORK_ORDER_HOST ?? '',
  workOrderSigningKey: outside('VITE_WORK_ORDER_KEY', 'local'),
  /** This app's id in WeChat, the mini programs' account ids, and the key that signs for the consignment one. */
  weChatAppId: outside('VITE_WECHAT_APP_ID', 'wx0000000000000000'),
  consignmentProgram: outside('VITE_CONSIGNMENT_PROGRAM', 'gh_consignment'),
  consignmentKey: outside('VITE_CONSIGNMENT_KEY', 'local'),
  crpProgram: outside('VITE_CRP_PROGRAM', 'gh_crp'),
  /** The customers' web app, up to and with the "#/" of its pages: a WeChat friend pays there. */
  customerSiteUrl: outside('VITE_CUSTOMER_SITE_URL', 'https://shop.example/#/'),
  /** What a WeChat without mini programs shows for the card of the payment one. */
  payProgramFallbackUrl: outside('VITE_PAY_PROGRAM_FALLBACK_URL', 'https://shop.example/'),
  /** The payment mini programs know the main app of a "v2" environment by another number. */
  environmentType: env.VITE_ENVIRONMENT_TYPE ?? '',
  /** The map service, https only, and the key for its script. */
  mapUrl: outside('VITE_MAP_URL', '/outside/map'),
  mapKey: outside('VITE_MAP_KEY', 'local'),
  /** Where the editions' user agreements and privacy policies lie. */
  agreementUrl: env.VITE_AGREEMENT_URL ?? '',
  /** Hosts under which stored pictures are shown; without one, the storage's own. */
  goodsPictureDomain: env.VITE_GOODS_PICTURE_DOMAIN ?? '',
  pictureDomain: env.VITE_PICTURE_DOMAIN ?? '',
}

/** Test builds store in buckets of their own. */
export const isTestBuild = () => import.meta.env.MODE.includes('development') && env.VITE_RUNMODE !== 'prd'
