/** A wait within an action. Unlike `useLater`, it does not end with the screen. */
export const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))
