import { shell } from '@/shell/current'
import type { ShellPage } from '@/shell/shell'

const WINDOW_CHECK_MS = 300

/** How often to look whether a window is still open: the phone shell sends no event when one closes. */
export const windowClosed = (name: string) =>
  new Promise<void>(resolve => {
    const timer = setInterval(() => {
      if (shell().windows().includes(name)) return
      clearInterval(timer)
      resolve()
    }, WINDOW_CHECK_MS)
  })

/** Opens a window that answers by an event, and listens only while it is open. Undefined when it closes without one, or is open already. */
export async function askWindow<Answer>(page: ShellPage, event: string): Promise<Answer | undefined> {
  if (shell().windows().includes(page.name)) return undefined
  let stop = () => {}
  const answered = new Promise<Answer>(resolve => (stop = shell().on(event, value => resolve(value as Answer))))
  shell().openWindow(page)
  const answer = await Promise.race([answered, windowClosed(page.name).then(() => undefined)])
  stop()
  return answer
}
