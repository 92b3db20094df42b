export interface Customer {
  id: string
  name: string
  kind: string
  contact: string
  phone: string
  enabled: boolean
}

/** How a customer stands, for the tag of its card. */
export const stateOf = ({ enabled }: Customer) => (enabled ? ({ tag: '启用', tone: 'good' } as const) : ({ tag: '禁用', tone: 'bad' } as const))

declare module '@/core/screen/bus' {
  interface AppEvents {
    exampleChanged: { id: string }
  }
}
