/*
 * Walks through the showcase screens, from a picture of the controls to a paged list, its filter
 * sheet and decisions on customers. A walk gets to its screen with open, which returns once a list
 * item is drawn, so rows can be touched at once. Failures are arranged through the platform before
 * the step that meets them, and the requests it recorded are read afterwards to show what was
 * sent.
 */
import { expect } from 'vitest'
import { isDead } from './steps'
import { pictureOf, walk, type Phone } from './walk'

const CUSTOMERS = '/query/showcase/anonymous/customers'

async function open(phone: Phone, screen: string) {
  await phone.login()
  await phone.page.evaluate(name => window._go(name), screen)
  await phone.page.locator(`[data-screen=${screen}] li`).first().waitFor()
}

walk('every control is drawn, and a picture shows them all', async ({ phone }) => {
  await open(phone, 'Showcase')
  // main scrolls by itself, so a picture at phone height would cut off what lies below. The
  // viewport grows to the whole content plus 100 px for what stands around it: 2400 becomes 2500.
  const height = await phone.top.locator('main').evaluate(main => main.scrollHeight)
  await phone.page.setViewportSize({ width: 390, height: height + 100 })
  await phone.page.screenshot({ path: pictureOf('controls') })
  const heights = await phone.top.locator('main > section').evaluateAll(parts => parts.map(part => part.clientHeight))
  expect(Math.min(...heights)).toBeGreaterThan(100)
})

walk('a list keeps its rows when a page fails, and a tap brings the rest', async ({ phone, platform }) => {
  await open(phone, 'ExampleList')
  const rows = phone.top.locator('li')
  await expect.poll(() => rows.count()).toBe(10)

  // Set after the first ten rows are in, so that it strikes a later page and there are rows to
  // keep.
  await platform.fault({ path: CUSTOMERS, status: 500 })
  await rows.last().scrollIntoViewIfNeeded()
  await phone.top.getByRole('button', { name: '加载失败，点击重试' }).tap()
  await expect.poll(async () => {
    await rows.last().scrollIntoViewIfNeeded()
    return phone.top.getByText('没有更多了').count()
  }).toBe(1)
  const names = await rows.locator('h3').allTextContents()
  expect(names).toHaveLength(53)
  // The length shows a page that was lost, the set one that was added twice; 53 rows are five full
  // pages and a sixth of 3.
  expect(new Set(names).size).toBe(53)
})

walk('a card stays in its place when others come in above it', async ({ phone }) => {
  const { page, top, button, card } = phone
  const rows = Array.from({ length: 45 }, (_, place) => ({ id: `${place + 1}`, name: `${place + 1}号店` }))
  const asked: number[] = []
  await page.route(`**${CUSTOMERS}?*`, route => {
    const { searchParams } = new URL(route.request().url())
    const pageIndex = Number(searchParams.get('pageIndex'))
    asked.push(pageIndex)
    // rows is read anew for each request, so cards put in later shift the pages. Page 5 of 45 rows
    // is slice(40, 50), which gives five.
    return route.fulfill({ json: { success: true, data: rows.slice(pageIndex * 10 - 10, pageIndex * 10), count: rows.length } })
  })
  await open(phone, 'ExampleList')
  // An iPhone's browser doesn't hold the place by itself.
  await page.addStyleTag({ content: '.scrolls { overflow-anchor: none !important }' })
  await expect.poll(() => top.getByRole('article').last().scrollIntoViewIfNeeded().then(() => card('45号店').count())).toBe(1)
  await card('40号店').evaluate(first => first.scrollIntoView())
  const { y } = (await card('41号店').boundingBox())!
  await card('41号店').tap()
  // Card 41 lies at index 40, on page 5. With 25 cards above it, it moves to index 65, on page 7,
  // so the list has to reach further than before to keep it in place.
  const comeIn = (name: string) => rows.unshift(...Array.from({ length: 25 }, (_, place) => ({ id: `${name}${place}`, name: `${name}${place + 1}` })))
  comeIn('新店')
  await button('启用').tap()
  await page.locator('[data-screen=ExampleDetail]').waitFor({ state: 'detached' })
  await card('新店25').waitFor({ state: 'attached' })
  // A precision of -1 allows a difference of less than 5 px.
  expect((await card('41号店').boundingBox())!.y).toBeCloseTo(y, -1)

  // At the top there is no place to keep, so a pull needs only the pages in sight.
  await card('新店25').evaluate(one => (one.closest('.scrolls')!.scrollTop = 0))
  comeIn('更新店')
  // Emptied in place, because the route handler goes on pushing into this same array.
  asked.length = 0
  await phone.drag([200, 260, 320, 380, 440].map(y => ({ x: 195, y })))
  await page.getByText('刷新成功').waitFor()
  expect(asked).not.toContain(3)
})

walk('a filter is handed over by its button alone, and back closes the sheet before the page', async ({ phone, platform }) => {
  await open(phone, 'ExampleList')
  const filter = phone.top.getByRole('button', { name: '筛选' })
  const sheet = phone.top.getByRole('dialog')
  await filter.tap()
  await sheet.getByRole('button', { name: '诊所' }).tap()
  await phone.page.goBack()
  await sheet.waitFor({ state: 'detached' })

  await filter.tap()
  await sheet.getByRole('button', { name: '单体药店' }).tap()
  await sheet.getByRole('button', { name: '确定' }).tap()
  // 诊所 would turn up in this set if the tap on it, or going back, had handed it over; undefined
  // comes from the reads without a filter.
  await expect.poll(async () => new Set((await platform.requests(CUSTOMERS)).map(({ query }) => query.kind))).toEqual(new Set([undefined, '单体药店']))

  await phone.page.goBack()
  await phone.page.locator('[data-screen=CustomerList]').waitFor({ state: 'detached' })
})

walk('the words of a decision stay until it has gone through, and its rows leave the list', async ({ phone, platform }) => {
  const CLOSE = '/usecase/showcase/anonymous/close-customers'
  await open(phone, 'ExampleBatch')
  const rows = phone.top.locator('li')
  await rows.nth(0).tap()
  await rows.nth(2).tap()
  await phone.top.getByRole('button', { name: '关闭' }).tap()
  await phone.top.getByRole('textbox').fill('已停业')

  await platform.fault({ path: CLOSE, status: 500, delay: 300 })
  // The 300 ms delay keeps the first request open while the second tap lands. Together with the
  // later retry, exactly two bodies show that the double tap sent one.
  await phone.top.getByRole('button', { name: '确认' }).dblclick()
  await phone.page.getByText('连接失败').waitFor()
  expect(await phone.top.getByRole('textbox').inputValue()).toBe('已停业')

  await phone.top.getByRole('button', { name: '确认' }).tap()
  await phone.page.getByText('关闭成功').waitFor()
  expect((await platform.requests(CLOSE)).map(({ body }) => body)).toEqual(Array(2).fill({ ids: ['1', '3'], reason: '已停业' }))
  expect((await rows.allTextContents()).slice(0, 2)).toEqual(['仁和单体药店（解放街2号店）', '同济民营医院（人民路4号店）'])
})

walk('the words in a dialog outlive a lost answer and a record that can’t be read, and so does a text that is still being composed', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const CLOSE = '/usecase/showcase/anonymous/close-customers'
  const CUSTOMER = '/query/showcase/anonymous/customer'
  await open(phone, 'ExampleList')
  await phone.top.getByRole('article').first().tap()
  await button('关闭').tap()
  const words = top.getByRole('textbox')
  await words.tap()
  const keyboard = await page.context().newCDPSession(page)
  // Text in composition is not committed yet, a state that fill can't produce; the selection at 3
  // puts the cursor behind its three characters.
  await keyboard.send('Input.imeSetComposition', { text: '已停业', selectionStart: 3, selectionEnd: 3 })
  await platform.fault({ path: CUSTOMER, status: 500, times: 1 })
  await phone.loseAnswers(CLOSE, { times: 1 })
  await button('确认').tap()
  await button('点击重试').waitFor()
  expect([await words.inputValue(), await isDead(button('关闭'))]).toEqual(['已停业', true])

  await button('确认').tap()
  await page.getByText('关闭成功').waitFor()
  await page.locator('[data-screen=ExampleDetail]').waitFor({ state: 'detached' })
  expect((await platform.requests(CLOSE)).map(({ body }) => body)).toEqual(Array(2).fill({ ids: ['1'], reason: '已停业' }))
})
