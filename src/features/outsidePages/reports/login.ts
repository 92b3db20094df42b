import { outsideAddress } from '@/core/outside/outsideAddress'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { auth } from '@/core/session/session'
import { settings } from '@/core/settings'

const PATIENCE_MS = 15_000

/** Runs the script whose address it is sent, and answers the token; null where the script has not called back. */
const LOGIN_PAGE = `<script>
  onmessage = ({ source, data }) => {
    if (source !== parent) return
    const answer = token => parent.postMessage(token, '*')
    window.loggedIn = result => answer(String(result?.accessToken ?? ''))
    const script = Object.assign(document.createElement('script'), { src: data })
    script.onload = script.onerror = () => answer(null)
    document.head.append(script)
  }
</script>`

/**
 * Logs in to the report server; the token is empty where it gave none. It answers with a script, which must not run beside
 * the session: so it runs in a frame without an origin, which may do nothing else.
 */
export function logInToReports(): Promise<ApiResult<string>> {
  const query = { fine_username: auth.getContactsId(), fine_password: settings.reportLoginPassword, validity: -1, callback: 'loggedIn' }
  const address = outsideAddress(`${settings.reportServerAddress}/webroot/decision/login/cross/domain`, query)
  const frame = Object.assign(document.createElement('iframe'), { hidden: true, srcdoc: LOGIN_PAGE })
  frame.setAttribute('sandbox', 'allow-scripts')

  return new Promise(resolve => {
    const timer = setTimeout(end, PATIENCE_MS)
    // Its origin is "null", as any such frame's is.
    const hear = ({ source, data }: MessageEvent) => source === frame.contentWindow && end(data)
    window.addEventListener('message', hear)
    frame.addEventListener('load', () => (address ? frame.contentWindow?.postMessage(new URL(address, location.href).href, '*') : end()), { once: true })
    document.body.append(frame)

    function end(token?: unknown) {
      clearTimeout(timer)
      window.removeEventListener('message', hear)
      frame.remove()
      resolve(typeof token === 'string' ? succeeded(token) : failed('报表服务连接失败'))
    }
  })
}
