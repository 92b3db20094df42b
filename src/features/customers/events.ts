/** Where the list of customers stands among the tabs of the home screen. */
export const CUSTOMERS_TAB = 2

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** The server has closed these customers, or opened them again. */
    customersEnabled: { ids: string[]; isEnable: boolean }
    /** The same was asked for, and the answer was lost or came late: how they stand must be read anew. */
    customersInDoubt: { ids: string[] }
    /** Something was applied for or handed in: the list of customers loads anew, and leaves its edit mode if this `endsEditing`. */
    customersChanged: { endsEditing?: boolean }
    /** The list shows another area, without its edit mode; empty for all. */
    handleAreaIdProp: { areaId: string }
    /** A chain or a commercial binding was applied for or undone, or may have been. */
    storeBindingsChanged: Record<string, never>
  }
}
