/*
 * Declares two reads that take the same query and answer with a string, but under different paths.
 */
import { read } from '@/core/requests/endpoints'
import type { ProfileType } from './profile'

interface ProfileQuery {
  /**
   * Order is 0 in ProfileType, so a falsy type is valid.
   */
  id: string
  type: ProfileType
}

export const shareEndpoints = {
  DATA_DOWNLOAD_JUMP_LINK_PARAM_ENCRYPT: read<ProfileQuery, string>('/query/aftersale/paper-first-auth-manage/data-download-jump-link-param-encrypt'),
  APPLICATION_DOWNLOAD_KEY: read<ProfileQuery, string>('/query/aftersale/papertempfirstauth/data-download-jump-link-param-encrypt'),
}
