import { settings, type Edition } from '@/core/settings'

interface EditionLogin {
  /** What the edition adds to its request for a login code. */
  codeRequest: { institutionId?: number }
  /** The division whose salesmen may reset their password. */
  divisionId: string
}

const editionLogins: Record<Edition, EditionLogin> = {
  bxl: { codeRequest: { institutionId: 10000 }, divisionId: '7000295458140848128' },
  tqm: { codeRequest: {}, divisionId: '7111983764971978778' },
  vdn: { codeRequest: {}, divisionId: '6970202104975720448' },
}

/** What differs between the editions' logins, beside the header. */
export const editionLogin = editionLogins[settings.edition]
