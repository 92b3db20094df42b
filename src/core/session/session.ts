import { shell } from '@/shell/current'

/** One day: a login lasts no longer. */
const SESSION_LIFETIME_S = 86_400

/** The stored keys. Both applications, and the frames opened by them, read the same entries. */
export const storageKeys = {
  TokenKey: 'Access-Token',
  UserIdKey: 'UserId',
  CustomerIdKey: 'Access-CustomerId',
  CustomerNameKey: 'Access-CustomerName',
  ContactsIdKey: 'Access-ContactsId',
  CustomerTypeKey: 'Access-CustomerType',
  LoginPhoneKey: 'Access-LoginPhone',
  IsFristInstallKey: 'Access-IsFristInstall',
  Post: 'Post',
  LuckyDrawUserId: 'LuckyDrawUserId',
  DivisionId: 'Division-Id',
  ServiceDataKey: 'ServiceData',
  IsResetPassword: 'IsResetPassword',
  setSalesmanID: 'setSalesmanID',
  AuditAccount: 'AuditAccount',
  JXScut: 'JXScut',
  salesVolumeFilter: 'salesVolumeFilter',
} as const

type StoredKey = (typeof storageKeys)[keyof typeof storageKeys]

const nowInSeconds = () => Math.floor(Date.now() / 1000)
const expiryKey = (key: string) => `${key}_expire`

/** An entry for which the local storage has no room goes to that of the tab, until the app closes. So a full storage stops nothing. */
const stored = (key: string) => sessionStorage.getItem(key) ?? localStorage.getItem(key)

function store(key: string, text: string) {
  sessionStorage.removeItem(key)
  try {
    localStorage.setItem(key, text)
  } catch {
    sessionStorage.setItem(key, text)
  }
}

/** Local storage whose entries may end at a time of their own. */
export const expiringStorage = {
  set(key: string, value: unknown, lifetimeS?: number) {
    if (!key) return
    let text: string | undefined
    try {
      text = typeof value === 'string' ? value : JSON.stringify(value ?? undefined)
    } catch {
      console.warn('JSON.stringify 操作异常')
    }
    if (text === undefined) return
    store(key, text)
    if (lifetimeS) store(expiryKey(key), String(nowInSeconds() + lifetimeS))
  },

  /** Records and lists come back as they were, everything else as text. */
  get(key: string): unknown {
    const text = key ? stored(key) : null
    if (text === null) return undefined
    const expiry = stored(expiryKey(key))
    if (expiry && nowInSeconds() > Number(expiry)) return undefined
    if (!/[[\]{}]/.test(text)) return text
    try {
      return JSON.parse(text)
    } catch {
      return text
    }
  },

  remove(key: string) {
    if (!key) return
    for (const storage of [localStorage, sessionStorage]) {
      storage.removeItem(key)
      storage.removeItem(expiryKey(key))
    }
  },
}

const text = (key: StoredKey) => {
  const value = expiringStorage.get(key)
  return value === undefined ? undefined : typeof value === 'string' ? value : JSON.stringify(value)
}
const forDay = (key: StoredKey) => (value: unknown) => expiringStorage.set(key, value, SESSION_LIFETIME_S)
const forEver = (key: StoredKey) => (value: unknown) => expiringStorage.set(key, value)

/** The salesman's card, with the members that the platform gives it. */
export interface ServiceData {
  事业部名称?: string
  组织架构?: string
  岗位?: string
  名字?: string
  联系电话?: string
}

/** The session of the logged-in salesman. */
export const auth = {
  getToken: () => text(storageKeys.TokenKey),
  setToken: forDay(storageKeys.TokenKey),
  /** The id of the login account, as the login answers it; `getContactsId` is the same. No record knows the salesman by it. */
  getUserId: () => text(storageKeys.UserIdKey),
  setUserId: forDay(storageKeys.UserIdKey),
  getCustomerId: () => text(storageKeys.CustomerIdKey),
  getCustomerName: () => text(storageKeys.CustomerNameKey),
  getContactsId: () => text(storageKeys.ContactsIdKey),
  setContactsId: forDay(storageKeys.ContactsIdKey),
  getLoginPhone: () => text(storageKeys.LoginPhoneKey),
  setLoginPhone: forDay(storageKeys.LoginPhoneKey),
  /** The user's role, one of the ids of `EmployeePost`. */
  getPost: () => text(storageKeys.Post),
  setPost: forDay(storageKeys.Post),
  getDivisionId: () => text(storageKeys.DivisionId),
  setDivisionId: forEver(storageKeys.DivisionId),
  getLuckyDrawUserId: () => text(storageKeys.LuckyDrawUserId),
  setLuckyDrawUserId: forEver(storageKeys.LuckyDrawUserId),
  /** The salesman's id among the staff, as customers, orders and requests know him; `getLuckyDrawUserId` is the same. */
  getSetSalesmanID: () => text(storageKeys.setSalesmanID),
  setSetSalesmanID: forEver(storageKeys.setSalesmanID),
  getServiceData: () => expiringStorage.get(storageKeys.ServiceDataKey) as ServiceData | undefined,
  setServiceData: forDay(storageKeys.ServiceDataKey),
  /** "1" once the initial password has been changed, "-1" while it must be. */
  getIsResetPassword: () => text(storageKeys.IsResetPassword),
  setIsResetPassword: forDay(storageKeys.IsResetPassword),
  getAuditAccount: () => text(storageKeys.AuditAccount),
  setAuditAccount: forEver(storageKeys.AuditAccount),
  /** "1" where the salesman's division has dealer offers. */
  getJXScut: () => text(storageKeys.JXScut),
  setJXScut: forDay(storageKeys.JXScut),
  getSalesVolumeFilter: () => expiringStorage.get(storageKeys.salesVolumeFilter) as Record<string, 'asc' | 'desc'> | undefined,
  setSalesVolumeFilter: forDay(storageKeys.salesVolumeFilter),
  getIsFristInstallKey: () => text(storageKeys.IsFristInstallKey),
  setIsFristInstallKey: forDay(storageKeys.IsFristInstallKey),

  /** Removes single values, for example after a login that was refused half way. */
  forget(...keys: StoredKey[]) {
    for (const key of keys) {
      expiringStorage.remove(key)
      shell().removePreference(key)
    }
  },
}

/** Entries that outlive the session: the phone number for the next login, and the users' message documents. */
const kept: string[] = [storageKeys.LoginPhoneKey, expiryKey(storageKeys.LoginPhoneKey), 'msgListBusiness']

/** Whether a login has left something here, valid or not. */
export const hasStoredSession = () => [storageKeys.TokenKey, storageKeys.UserIdKey].some(key => stored(key) !== null)

/** Empties what the session has stored on this page's origin. */
export function clearStoredSession() {
  for (const storage of [localStorage, sessionStorage]) {
    for (const key of Object.keys(storage)) if (!kept.includes(key)) storage.removeItem(key)
  }
  for (const key of Object.values(storageKeys)) if (key !== storageKeys.LoginPhoneKey) shell().removePreference(key)
}
