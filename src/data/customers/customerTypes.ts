/** A customer account ("cari"). */
export interface Customer {
  id: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  /** `name` and `phone` are derived by `customerService` for display. */
  name?: string;
  phone?: string;
  phoneNumber?: string;
  phoneNumber2?: string;
  phoneNumber3?: string;
  email?: string;
  address?: string;
  addressTitle?: string;
  addressDirection?: string;
  balance?: number;
  debt?: number;
  receivable?: number;
  isActive?: boolean;
}
