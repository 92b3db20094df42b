export {}

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** How many kinds of goods lie in the customer's cart. Nobody hears it: `countVarieties` asks anew, and badges read `varietiesIn`. */
    buycarChanged: { count: number }
    /** How many lie in the salesman's own cart of materials. Without a count the cart itself has changed and loads anew. */
    buycarChangedMaterial: { count?: number }
    /** A customer's filing of these goods is under review now. Without them its answer was lost: what shows his goods loads anew. */
    filingChanged: { customerId: string; commodityIds?: string[] }
  }
}
