/** Prices in kuruş by product id, as in the menu of `dev/cloud`. */
export const PRICES: Record<string, number> = { cay: 2500, ayran: 4550, baklava: 22000, sutlac: 13000 };
