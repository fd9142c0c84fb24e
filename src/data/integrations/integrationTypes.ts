/** An outside service that the branch is connected to. */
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

/** Someone who delivers the branch's package orders. */
export interface BranchCourier {
  id: string;
  name: string;
}
