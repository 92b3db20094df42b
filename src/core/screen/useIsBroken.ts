import { onErrorCaptured, ref } from 'vue'
import { isOfDrawing, report } from '../feedback/thrown'

/** Turns true when something inside throws while it is set up or drawn. What lies around stays as it is. */
export function useIsBroken() {
  const isBroken = ref(false)
  onErrorCaptured((error, _component, where) => {
    if (!isOfDrawing(where)) return
    isBroken.value = true
    report(error)
    return false
  })
  return isBroken
}
