import { page } from './service'

export const escaped = (text: string) => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

/** What stands in for a page of another maker. The content is markup. */
export const plainPage = (title: string, content: string) =>
  page(`<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escaped(title)}</title>
<style>
  body{margin:0;padding:48px 24px;font:16px/1.6 system-ui,sans-serif;color:#1b2430}
  dl{display:grid;grid-template-columns:auto 1fr;gap:4px 12px;font-size:14px;color:#4f5b69}dd{margin:0;overflow-wrap:anywhere}
  button{display:block;width:100%;min-height:44px;margin-top:12px;border:0;border-radius:22px;background:#0f6eea;color:#fff;font:inherit}
</style>
<h1>${escaped(title)}</h1>${content}`)

/** How a page of another maker ends: it tells the app by an event of the phone. */
type End = [text: string, event: string, value?: object]

interface OutsidePage {
  title: string
  text: string
  ends?: End[]
}

/** A plain page that shows what it was opened with, secrets left out, and can end as the real one does. */
export const standIn = ({ title, text, ends = [] }: OutsidePage) => () =>
  plainPage(title, `<p>${text}</p><dl></dl><div></div>
<script>
  const [route, query] = location.hash ? location.hash.slice(2).split('?') : ['', location.search]
  const handed = Object.entries(window.phoneShell?.pageParams?.() ?? {})
  const given = [...new URLSearchParams(query), ...handed].map(([name, value]) => [name, /token|sign|^s$/i.test(name) ? (value ? '已收到' : '缺少') : value])
  const add = (place, tag, text) => document.querySelector(place).appendChild(Object.assign(document.createElement(tag), { textContent: text }))
  for (const [name, value] of route ? [['页面', route], ...given] : given) {
    add('dl', 'dt', name)
    add('dl', 'dd', value)
  }
  for (const [text, event, value] of ${JSON.stringify(ends)}) {
    add('div', 'button', text).onclick = () => (window.phoneShell ? phoneShell.send(event, value) : window.close())
  }
</script>`)
