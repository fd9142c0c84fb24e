/** What the quantity dialog's keys stand for. */
export const QuantityTab = { MainUnit: 0, Conversion: 1, FromPrice: 2 } as const;
