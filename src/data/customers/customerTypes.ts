/** An account of the branch's customers ("cari"). */
export interface Customer {
  id: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  /** What the sale side shows; its service fills both from the fields around them. */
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
