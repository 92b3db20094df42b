let writes = 0

/** Something was written: whatever was read before may be out of date. */
export const noteWrite = () => void writes++
export const writesSoFar = () => writes

/** Whether anything was written since something was read. */
export function useUpToDate() {
  let readAfter = 0
  return {
    holds: () => writes === readAfter,
    /** To be called as it is asked for; what this returns, once the answer is there. */
    begin() {
      const before = writes
      return () => void (readAfter = before)
    },
  }
}
