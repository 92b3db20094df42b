import { readFileSync } from 'node:fs'
import { fail, need, ok, type Routes } from '../service'

/** The video service: every id leads to the one film there is, but for an unknown one. */
export const routes: Routes = {
  'GET /api/Vod/GetPlayInfo': ({ query, headers }) => {
    const { videoId } = need(query, 'videoId')
    return videoId === '404' ? fail('视频不存在') : ok([{ playURL: `http://${headers.host}/video/sample.webm` }])
  },
  'GET /video/sample.webm': () => ({ type: 'video/webm', body: readFileSync(new URL('./sample.webm', import.meta.url)) }),
}
