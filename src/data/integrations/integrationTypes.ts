/** An external service connected to the branch. */
export interface IntegrationRecord {
  id?: string;
  branchId?: string;
  name?: string;
  code?: string;
  /** An `IntegrationType`. */
  integrationCompanyType?: string;
  isActive?: boolean;
  /** The service's settings as JSON text: a record, or a list of them. */
  value?: string | null;
}

export interface BranchCourier {
  id: string;
  name: string;
}

/** One sellable portion of the branch's menu, as offered for matching with platform products. */
export interface BranchMenuProduct {
  productId: string;
  productName: string;
  portionId: string;
  portionName?: string;
  /** The names of the product and the portion. */
  fullName?: string;
  name: string;
  vatTemplateId?: string;
  vatRate?: number;
  getirYemekIsActive?: boolean;
  trendyolYemekIsActive?: boolean;
  yemekSepetiIsActive?: boolean;
}
