import type { Page } from 'playwright-core'

/** The platform knows no trial records; it notes the request, and the answer is made here. */
export const answerTrials = (page: Page) =>
  page.route('**/system/trial*', async route => {
    await route.fetch()
    const id = new URL(route.request().url()).searchParams.get('id')
    await route.fulfill({ json: { success: true, code: 0, msg: '', data: { name: `记录 ${id}` } } })
  })
