/** In kuruş, as on the stand-in cloud's menu. The checks of random days use none of the application's code. */
export const PRICES: Record<string, number> = { cay: 2500, ayran: 4550, baklava: 22000, sutlac: 13000 };
