let writes = 0

/** To be called after something was written: everything that was read before may be out of date. */
export const noteWrite = () => void writes++
export const writesSoFar = () => writes

/** Whether anything was written since something was read. */
export function useUpToDate() {
  let readAfter = 0
  return {
    holds: () => writes === readAfter,
    /** Call this when a read is sent, and the returned function when its answer is there. */
    begin() {
      const before = writes
      return () => void (readAfter = before)
    },
  }
}
