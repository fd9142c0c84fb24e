export interface Vat {
  id: string;
  name: string;
  /** In per cent. */
  rate?: number;
  isDefault?: boolean;
  isActive?: boolean;
}
