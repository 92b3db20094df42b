import type { ReceivingEntry } from '../records'

/** The stores with the chosen one first: that of the last delivery, else the default one, else the first. Only a branch may switch. */
export function receivingOf(entries: ReceivingEntry[]) {
  const standard = entries.find(({ isDefault }) => isDefault)
  const chosen = entries.find(({ isLastLogistics }) => isLastLogistics) ?? standard ?? entries[0]!
  return { addressList: [chosen, ...entries.filter(entry => entry !== chosen)], canSwitch: !standard?.isMain && entries.length > 1 }
}

/** The switch goes to and fro between the first two. */
export const otherStore = (addressList: ReceivingEntry[], chosen?: ReceivingEntry) => addressList[chosen === addressList[0] ? 1 : 0]!
