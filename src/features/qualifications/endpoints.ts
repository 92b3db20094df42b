/*
 * Names the requests for encrypted download link parameters, one for mailings and one for
 * applications.
 */
import { endpoints } from '@/core/requests/endpoints'

export const qualificationEndpoints = endpoints({
  DATA_DOWNLOAD_JUMP_LINK_PARAM_ENCRYPT: '/query/aftersale/paper-first-auth-manage/data-download-jump-link-param-encrypt',
  APPLICATION_DOWNLOAD_KEY: '/query/aftersale/papertempfirstauth/data-download-jump-link-param-encrypt',
})
