/** The prices on the stand-in cloud's menu, in kuruş. */
export const PRICES: Record<string, number> = { cay: 2500, ayran: 4550, baklava: 22000, sutlac: 13000 };
