import { settings, type Edition } from './settings'

interface EditionFacts {
  /** What the platform's customers call it. */
  name: string
  appName: string
  loginPage: 'Login' | 'Loginvdn' | 'Logintqm'
  appScheme: string
  clientType: number
  /** The id under which the platform lists the versions of this app. */
  appType: number
}

export const editions: Record<Edition, EditionFacts> = {
  bxl: { name: 'Bexolin', appName: 'Bexolin业务端', loginPage: 'Login', appScheme: 'qapvdnbizzbb://', clientType: 5, appType: 4 },
  vdn: { name: 'Vordana', appName: 'Vordana管理端', loginPage: 'Loginvdn', appScheme: 'qapvdnbiz://', clientType: 2, appType: 2 },
  tqm: { name: 'Tamoril', appName: 'Tamoril业务端', loginPage: 'Logintqm', appScheme: 'qapvdnbizzbb://', clientType: 7, appType: 7 },
}

/** The edition this build serves. */
export const edition = editions[settings.edition]

/** True for the login screen of any edition. */
export const isLoginPage = (screen: string) => Object.values(editions).some(({ loginPage }) => loginPage === screen)
