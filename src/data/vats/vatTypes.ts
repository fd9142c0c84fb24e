/**
 * Describes VAT rates and the templates that group them, with one as default.
 */
export interface Vat {
  id: string;
  name: string;
  /** In per cent. */
  rate?: number;
  isDefault?: boolean;
  isActive?: boolean;
}

export interface VatTemplate {
  id: string;
  name: string;
  defaultVatId?: string;
  vats?: Vat[];
  isActive?: boolean;
}
