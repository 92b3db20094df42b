import { shell } from '@/shell/current'

/** The phone's insets for the styles, as `--safe-top` and `--safe-bottom`. */
export function applySafeArea() {
  const { top, bottom } = shell().safeArea
  document.documentElement.style.setProperty('--safe-top', `${top}px`)
  document.documentElement.style.setProperty('--safe-bottom', `${bottom}px`)
}
