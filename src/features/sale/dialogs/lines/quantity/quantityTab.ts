/** The tabs of the quantity dialog: a number is keyed in the line's own unit, in another unit, or as an amount. */
export const QuantityTab = { MainUnit: 0, Conversion: 1, FromPrice: 2 } as const;
