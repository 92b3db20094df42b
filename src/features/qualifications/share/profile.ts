import { settings } from '@/core/settings'

/** What the documents behind a link belong to. */
export enum ProfileType {
  order,
  goods,
  application,
}

export const profileLink = (type: ProfileType, key: string) =>
  `${settings.profileDownloadSite}/vdn2/#/pages/downloadProfile/index?type=${type}&key=${encodeURIComponent(key)}`
