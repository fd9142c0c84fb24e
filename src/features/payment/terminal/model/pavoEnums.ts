/**
 * Holds the fixed names and numbers for terminal requests and integration logs as constant
 * objects. `PavoMethodType` is also a type, the union of the object's values, so the plain string
 * 'Pairing' is accepted where it is required.
 */
export const PavoMethodType = {
  Pairing: 'Pairing',
  RestaurantSale: 'RestaurantSale',
  /** A sale with an e-invoice. */
  CompleteSale: 'CompleteSale',
  SendPavo: 'SendPavo',
  CancelSale: 'CancelSale',
  GetSaleResult: 'GetSaleResult',
  GetTurmobInfo: 'GetTurmobInfo',
} as const;
export type PavoMethodType = (typeof PavoMethodType)[keyof typeof PavoMethodType];

export const HttpMethodType = { GET: 'GET', POST: 'POST', PUT: 'PUT', DELETE: 'DELETE' } as const;

export const PavoIntegrationCompanyType = { None: 0, Pavo: 1 } as const;

export const LogType = { Error: 0, Added: 1, Updated: 2, Deleted: 3, Success: 4 } as const;

export const PavoProcessType = { Pairing: 1, SendPavo: 2, CancelSale: 3, GetTurmobInfo: 4 } as const;
