import { fail, need, ok, type Routes } from '../service'
import film from './sample.webm?inline'

/** The video service: every id leads to the one film there is, but for an unknown one. */
export const routes: Routes = {
  'GET /api/Vod/GetPlayInfo': ({ query, headers }) => {
    const { videoId } = need(query, 'videoId')
    return videoId === '404' ? fail('视频不存在') : ok([{ playURL: `http://${headers.host}/video/sample.webm` }])
  },
  'GET /video/sample.webm': () => ({ type: 'video/webm', body: Buffer.from(film.slice(film.indexOf(',') + 1), 'base64') }),
}
