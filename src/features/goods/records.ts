/** What a promotion's gift rule counts: money spent, or pieces bought. */
export const Enum_ReducationType = { Money: 1, Amount: 2 } as const

/** How a customer comes by the coupons that a product offers. */
export const Enum_PackageGiftType = { Receive: 1, Purchase: 2, Gift: 3 } as const

/** What a favourite is. A subscription tells when the product has arrived. */
export const Enum_CollectType = { Goods: 1, Brand: 2, Subscribe: 3 } as const

/** Where a product's picture stands; without a type, at the top. */
export const Enum_RotationPlotShowType = { Top: 1, Details: 2 } as const

export const Enum_LabelType = { PriceLabel: 1, TitleLabel: 2, ServiceLabel: 3 } as const
