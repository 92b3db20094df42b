/*
 * Tries what the app does with the phone and the browser around it: uploading and viewing
 * pictures, updating itself, playing video and keeping a web cache. Most walks log in and jump
 * straight to a trial page with _go; the update and cache walks prepare the browser first and
 * reload, so that the app starts under the new conditions. Outcomes are read from the elements
 * themselves, from the platform's recorded requests, or from what the recording shell was asked.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { walk } from './walk'

const POLICY = '/api/oss/GetWebUploadPolicy'
const STORAGE = '/storage'

/** Gives the file chooser behind a button a small picture, made up to that many megabytes. */
async function choosePicture(button: Locator, megabytes = 0) {
  // While someone listens for the file chooser, Playwright keeps the browser's own dialog from
  // opening. The file is then put into the input by script, in the document of the button, so this
  // works inside the sub-app's frame too.
  button.page().once('filechooser', () => {})
  await button.tap()
  await button.evaluate(async (_, megabytes) => {
    const input = document.querySelector<HTMLInputElement>('input[type=file]')!
    const canvas = Object.assign(document.createElement('canvas'), { width: 100, height: 100 })
    const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg'))
    const chosen = new DataTransfer()
    // Zero bytes after the end of a JPEG don't stop it from being decoded. With 12 megabytes, the
    // file has 12,582,912 bytes more but is still a picture of 100 by 100.
    chosen.items.add(new File([picture!, new Uint8Array(megabytes * 1024 * 1024)], 'a.jpg', { type: 'image/jpeg' }))
    input.files = chosen.files
    // Setting files from a script fires no event, so the app would not notice the choice.
    input.dispatchEvent(new Event('change'))
  }, megabytes)
}

/**
 * An image that failed to load is complete as well, but its natural width is 0.
 */
const isDrawn = (image: Locator) => image.evaluate((image: HTMLImageElement) => image.complete && image.naturalWidth > 0)

walk('a picture goes to the storage without the session token and shows from there, in both applications', async ({ phone, platform }) => {
  const { page } = phone
  await phone.login()
  await page.evaluate(() => window._go('TrialPictures'))
  await choosePicture(phone.top.getByText('上传营业执照'))
  await expect.poll(() => isDrawn(phone.top.getByAltText('营业执照'))).toBe(true)

  await page.evaluate(() => window.$openNewSys('/TrialPictures'))
  await choosePicture(phone.topInFrame.getByText('上传营业执照'))
  await expect.poll(() => isDrawn(phone.topInFrame.getByAltText('营业执照'))).toBe(true)

  expect((await platform.requests(POLICY)).map(({ query }) => query.bucketName)).toEqual(['kvn-basedata', 'kvn-basedata'])
  const posts = await platform.requests(STORAGE)
  expect(posts.map(({ headers }) => headers.authorization)).toEqual([undefined, undefined])
  // The order is compared too: file comes last, because OSS expects no form field after it.
  const fields = ['callback', 'name', 'policy', 'OSSAccessKeyId', 'success_action_status', 'signature', 'key', 'file']
  expect(posts.map(({ body }) => Object.keys(body as object))).toEqual([fields, fields])
})

walk('a picture that is too large is refused, unless it may be made smaller', async ({ phone, platform }) => {
  const { page } = phone
  await phone.login()
  await page.evaluate(() => window._go('TrialPictures'))
  await choosePicture(phone.top.getByText('上传营业执照'), 12)
  await page.getByText('单张图片不能超过10M').waitFor()
  expect(await platform.requests(STORAGE)).toEqual([])

  await choosePicture(phone.top.getByText('上传大图'), 12)
  await expect.poll(() => platform.requests(STORAGE)).toHaveLength(1)
  const [post] = await platform.requests(STORAGE)
  // The limit is 30 percent of the 12 megabytes, about 3.6, so sending the file as it was chosen
  // would fail here.
  expect((post?.body as { file: { size: number } }).file.size).toBeLessThan(12 * 1024 * 1024 * 0.3)
})

walk('a picture that is tapped twice opens once: one back closes it, the next one the page', async ({ phone }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('TrialPictures'))
  const picture = top.getByRole('button', { name: '查看第1张图片' }).first()
  await picture.waitFor()
  // Scripts that the first tap asks for now come a second late, so the second tap falls into the
  // time before the viewer is there. Set any earlier, this would slow down the trial page as well.
  await page.route('**/*.js', route => setTimeout(() => route.continue(), 1_000))
  await phone.tapTwice(picture)
  const viewer = top.locator('.van-image-preview')
  await viewer.waitFor()

  await page.goBack()
  await viewer.waitFor({ state: 'hidden' })
  await page.goBack()
  await page.locator('[data-screen=TrialPictures]').waitFor({ state: 'detached' })
})

/** The phone shell in the page, with frames that really open. */
const phoneShell = `
  const opened = window !== parent && parent.phoneShell.asked.findLast(([name, frame]) => name === 'openFrame' && frame.name === window.name)
  window.phoneShell = (${recordingShell})()
  Object.assign(window.phoneShell, {
    pageParams: () => (opened ? opened[1].params : {}),
    grantedPermissions: async kinds => kinds,
    get: async url => (await fetch(url)).json(),
    openFrame({ name, url }) {
      const frame = Object.assign(document.createElement('iframe'), { name, src: url })
      frame.style.cssText = 'position:fixed;inset:0;z-index:9999;width:100%;height:100%;border:0'
      document.body.append(frame)
    },
  })`

walk('a newer version covers the app with its card, on which nothing of the platform runs', async ({ phone: { page } }) => {
  const description = `
    <script>document.title = 'run'</script><img src="/none.png" onerror="document.title = 'run'"><a href="javascript:alert(1)">链接</a>
    <iframe src="/"></iframe><form action="/"><input name="password"></form><style>h1 { display: none }</style><b class="card">更快了</b>`
  const latest = { version: '3.0.0', upgradeUrl: 'https://download.example/new.apk', description }
  await page.route('**/latest-enable-info*', route => route.fulfill({ json: { success: true, data: latest } }))
  // The script reaches documents loaded from here on, hence the reload. It also runs in the card's
  // frame, which finds its own params in the parent's record by the frame's name.
  await page.addInitScript(phoneShell)
  await page.reload()

  const card = page.frameLocator('iframe[name=up]')
  await card.getByRole('heading', { name: '发现新版本' }).waitFor()
  const shown = await card.locator('.description').innerHTML()
  // The image has lost its handler and gained an alt, the link its target and the bold text its
  // class; script, frame, form and style are gone with their content. Had a script or handler run,
  // the title checked below would be "run".
  expect(shown.replace(/\s+/g, ' ').trim()).toBe('<img src="/none.png" alt="图片"><a>链接</a> <b>更快了</b>')
  expect(page.frame('up')!.childFrames()).toEqual([])
  expect(await page.frame('up')!.title()).toBe('发现新版本')

  const frame = page.frame('up')!
  await frame.evaluate(() => {
    window.phoneShell!.download = () => Promise.reject(new Error('offline'))
  })
  await card.getByRole('button', { name: '立即更新' }).tap()
  await card.getByText('下载失败，请检查网络后重试').waitFor()
  await frame.evaluate(() => {
    window.phoneShell!.download = async (_, path) => path
  })
  await card.getByRole('button', { name: '立即更新' }).tap()
  await card.getByText('开始安装').waitFor()
  const installed = () => (window.phoneShell as RecordingShell).asked.filter(([name]) => name === 'installPackage')
  // One entry after two taps: the download that failed led to no installation.
  expect(await frame.evaluate(installed)).toEqual([['installPackage', 'fs://download/newInstall.apk']])
})

walk('a video plays by its id, nobody skips ahead in it, and it is silent under another page', async ({ phone }) => {
  await phone.login()
  await phone.page.evaluate(() => window._go('TrialVideo'))
  await phone.button('播放').tap()
  await phone.top.getByText('视频不存在').waitFor()
  const video = phone.top.locator('video')
  await expect.poll(() => video.evaluate((video: HTMLVideoElement) => video.duration)).toBe(4)
  await video.evaluate((video: HTMLVideoElement) => void (video.currentTime = 3))
  // While the seek is under way this gives false, which is not 0, so the poll goes on until the
  // video has settled. The jump to second 3 of 4 must end back at the start.
  await expect.poll(() => video.evaluate((video: HTMLVideoElement) => !video.seeking && video.currentTime)).toBe(0)

  await video.evaluate((video: HTMLVideoElement) => video.play())
  await phone.page.evaluate(() => window._go('TrialPicker'))
  await phone.top.getByText('请选择').waitFor()
  // A video that has run out counts as paused too, so ended must be false to show that the new
  // page stopped it. It is looked for in the whole page, as its own layer is no longer on top.
  expect(await phone.page.locator('video').evaluate((video: HTMLVideoElement) => [video.paused, video.ended])).toEqual([true, false])
})

walk('the web resource cache answers first, and drops one version when asked', async ({ phone: { page } }) => {
  await page.evaluate(async () => {
    for (const name of ['app-2.7.53', 'app-2.7.54']) await (await caches.open(name)).put(`/${name}`, new Response(name))
    await navigator.serviceWorker.register('/custom-worker.js')
    await navigator.serviceWorker.ready
  })
  // A page loaded before the worker was registered may have no controller; after the reload the
  // worker is in charge and can be sent messages.
  await page.reload()
  const told = await page.evaluate(() => {
    const answer = new Promise<unknown>(resolve => (navigator.serviceWorker.onmessage = ({ data }) => resolve(data)))
    navigator.serviceWorker.controller!.postMessage({ type: 'delcache', version: '2.7.53' })
    return answer
  })
  expect(told).toEqual({ type: 'delcache', deleteCaches: [true] })
  // The text is what was put into the cache above, so the answer to this fetch came from there.
  const kept = await page.evaluate(async () => [await caches.keys(), await (await fetch('/app-2.7.54')).text()])
  expect(kept).toEqual([['app-2.7.54'], 'app-2.7.54'])
})
