const BLUR_DELAY_MS = 100

/** The field being written in stays in sight above the soft keyboard, and a touch elsewhere puts the keyboard away. */
export function followSoftKeyboard() {
  let leaving: ReturnType<typeof setTimeout> | undefined
  const stay = () => clearTimeout(leaving)

  window.addEventListener('resize', () => focusedField()?.scrollIntoView({ block: 'nearest' }))

  // Who is quick to come back goes on writing.
  document.addEventListener('focusin', stay)
  document.addEventListener('touchend', ({ target }) => {
    stay()
    const field = focusedField()
    const isItsOwn = target === field || (target as Element).closest('label')?.contains(field ?? null)
    // Late enough for the tap to reach what it was meant for: the page grows when the keyboard goes.
    if (field && !isItsOwn) leaving = setTimeout(() => field.blur(), BLUR_DELAY_MS)
  }, { passive: true })
}

function focusedField(): HTMLElement | undefined {
  const element = document.activeElement as HTMLElement | null
  return element?.matches('input, textarea') ? element : undefined
}

/** For a button that takes what a field hands over only when it is left: not every phone leaves a field for a button. */
export const leaveField = () => document.querySelector<HTMLElement>('input:focus')?.blur()
