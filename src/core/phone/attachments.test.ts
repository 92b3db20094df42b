/*
 * Runs `openAttachment` against a recording shell, with the permission and the download set for
 * each case, and checks which shell calls were made and which toast the user sees.
 */
import { afterEach, expect, it } from 'vitest'
import { useShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import { openAttachment } from './attachments'

afterEach(() => useShell())

it.each([
  { granted: false, arrives: true, asked: [], toast: undefined },
  { granted: true, arrives: false, asked: ['download'], toast: '下载失败' },
  { granted: true, arrives: true, asked: ['download', 'module'], toast: '下载成功' },
])('storage granted: $granted, file arrives: $arrives → $toast', async ({ granted, arrives, asked, toast }) => {
  // Empties the page, so that the query for `.toast` can't find one from the case before.
  document.body.replaceChildren()
  const phone = recordingShell()
  phone.requestPermissions = async () => granted
  phone.download = async (_, path) => (arrives ? path : Promise.reject(new Error('offline')))
  useShell(phone)

  await openAttachment('https://files.test/a.doc', '通知')
  // Compares names in the order of the calls: the reader's module is asked for only after a
  // download that worked.
  expect(phone.asked.map(([name]) => name).filter(name => ['download', 'module'].includes(name))).toEqual(asked)
  expect(document.querySelector('.toast')?.textContent).toBe(toast)
})
