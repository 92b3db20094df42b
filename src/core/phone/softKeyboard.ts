const BLUR_DELAY_MS = 100

/** The field being written in stays in sight above the soft keyboard, and a touch elsewhere puts the keyboard away. */
export function followSoftKeyboard() {
  let leaving: ReturnType<typeof setTimeout> | undefined
  const stay = () => clearTimeout(leaving)

  window.addEventListener('resize', () => focusedField()?.scrollIntoView({ block: 'nearest' }))

  // If he has returned to a field by then, the keyboard stays.
  document.addEventListener('focusin', stay)
  document.addEventListener('touchend', ({ target }) => {
    stay()
    const field = focusedField()
    const isItsOwn = target === field || (target as Element).closest('label')?.contains(field ?? null)
    // The page grows when the keyboard goes, so that must come after the tap has reached its target.
    if (field && !isItsOwn) leaving = setTimeout(() => field.blur(), BLUR_DELAY_MS)
  }, { passive: true })
}

function focusedField(): HTMLElement | undefined {
  const element = document.activeElement as HTMLElement | null
  return element?.matches('input, textarea') ? element : undefined
}

/** For a button that needs a field's final value, which some fields give only when they are left. On some phones, a tap on a button doesn't leave the field. */
export const leaveField = () => document.querySelector<HTMLElement>('input:focus')?.blur()
