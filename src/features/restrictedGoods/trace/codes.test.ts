/*
 * Checks how trace codes are grouped in fives, and what the lookup makes of each kind of failure.
 */
import { expect, it } from 'vitest'
import { failed } from '@/core/requests/results'
import { inFives, outcomeOf } from './codes'

it.each([['12345', '12345'], ['123456', '12345 6'], [' 1234 567890\t', '12345 67890']])('shows "%s" as "%s"', (typed, shown) => expect(inFives(typed))
  .toBe(shown))

// Each case is laid over `failed()` and names only what matters. The text '412' has to count like
// the number.
it.each([
  [{ code: 412, lost: true }, 'wantsCaptcha'],
  [{ code: '412' }, 'wantsCaptcha'],
  [{ status: 401 }, 'wantsCaptcha'],
  [{ code: 0, lost: true }, 'unanswered'],
  [{ code: 502, lost: true }, 'unanswered'],
  [{ code: 400, lost: true }, 'answered'],
  [{ code: 10_001 }, 'answered'],
])('the failure %j is %s', (failure, outcome) => expect(outcomeOf({ ...failed(), ...failure })).toBe(outcome))
