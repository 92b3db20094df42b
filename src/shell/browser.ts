import type { Shell } from './shell'

const ABSENT_STATUS_BAR_PX = 30

/** The shell in a plain browser. What a browser can't do, does nothing. */
export const browserShell: Shell = {
  present: false,
  appVersion: '',
  safeArea: { top: ABSENT_STATUS_BAR_PX, right: 0, bottom: 0, left: 0 },
  launchParams: () => ({}),

  on: () => () => {},
  send() {},

  openWindow: page => void window.open(page.url, page.name, 'noopener'),
  closeWindow: () => history.back(),
  windows: () => [],
  openFrame: page => void window.open(page.url, page.name, 'noopener'),
  closeFrame() {},
  frames: () => [],
  pageParams: () => ({}),

  getGlobal: () => undefined,
  setGlobal() {},
  removePreference() {},

  // The browser asks by itself, when the thing is used.
  grantedPermissions: async kinds => kinds,
  requestPermissions: async () => true,

  actionSheet: async () => undefined,
  confirm: async (_, message) => window.confirm(message),
  toast() {},
  call: phone => void (location.href = `tel:${encodeURIComponent(phone)}`),
  closeApp() {},
  removeLaunchView() {},
  setStatusBar() {},

  takePicture: async () => undefined,
  download: async () => {
    throw new Error('Only the phone shell downloads files')
  },
  saveToAlbum: async () => false,
  installPackage() {},
  clearCache() {},
  openInSystem(url) {
    // Browsers block a page that opens long after the tap. With "noopener" they wouldn't tell.
    const page = window.open(url, '_blank')
    if (page) page.opener = null
    return page !== null
  },
  get: async url => (await fetch(url)).json(),

  readFile: () => undefined,
  writeFile: async () => {},
  module: () => undefined,
}
