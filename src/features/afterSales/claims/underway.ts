import { onScopeDispose } from 'vue'

const wizards = new Set<() => boolean>()

/** An open wizard tells whether something is entered there that was not sent. */
export function mayHoldClaim(isEntered: () => boolean) {
  wizards.add(isEntered)
  onScopeDispose(() => wizards.delete(isEntered))
}

export const isClaimUnderway = () => [...wizards].some(isEntered => isEntered())
