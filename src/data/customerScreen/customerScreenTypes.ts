export interface CustomerScreenImage {
  id: string;
  branchId?: string;
  imageUrl: string;
  imageName: string;
  /** Counted from 1. */
  imageOrder: number;
  isActive?: boolean;
}

/** What the display that faces the customer shows. */
export interface CustomerScreenSettings {
  id?: string;
  branchId?: string;
  businessName: string;
  useCustomerScreen: boolean;
  /** A data URI, or where the cloud holds the image. */
  logo: string;
  subTitle: string;
  generalFontSize: number;
  productFontSize: number;
  images: CustomerScreenImage[];
}
