/** Addresses that come from outside lead to web pages only, never to a script or another app. */
export const isWebAddress = (address: string) => /^https?:\/\//i.test(address)
