/** Values of an integration record's `code` and `integrationCompanyType`. */
export const IntegrationType = {
  None: 'None',
  Pavo: 'Pavo',
  YemekSepeti: 'YemekSepeti',
  Getir: 'GetirYemek',
  Trendyol: 'TrendyolYemek',
  CallerId: 'CallerId',
  Iletmen: 'Iletmen',
  ZopCOST: 'ZopCOST',
  CustomerScreen: 'CustomerScreen',
  KitchenScreen: 'KitchenScreen',
  OrderScreen: 'OrderScreen',
  Finedine: 'Finedine',
  Kiraz: 'Kiraz',
  ServisPozitif: 'ServisPozitif',
  MigrosYemek: 'MigrosYemek',
  Beko: 'Beko',
} as const;
/**
 * The union of the values, not of the keys: "GetirYemek" belongs to it, "Getir" does not. It can
 * share the constant's name because types and values have separate namespaces.
 */
export type IntegrationType = (typeof IntegrationType)[keyof typeof IntegrationType];
