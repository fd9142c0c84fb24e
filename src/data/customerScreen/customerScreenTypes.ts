export interface CustomerScreenImage {
  id: string;
  branchId?: string;
  imageUrl: string;
  imageName: string;
  /** Starts at 1. */
  imageOrder: number;
  isActive?: boolean;
}

/** Settings of the customer-facing display. */
export interface CustomerScreenSettings {
  id?: string;
  branchId?: string;
  businessName: string;
  useCustomerScreen: boolean;
  /** A data URI or a URL. */
  logo: string;
  subTitle: string;
  generalFontSize: number;
  productFontSize: number;
  images: CustomerScreenImage[];
}
