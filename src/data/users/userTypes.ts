/** A user as the user pages edit it. */
export interface UserAccount {
  id: string;
  fullName: string;
  email: string;
  phoneNumber: string;
  pinCode: string;
  /** The main role. */
  roleId: string;
  /** The ids of the branches the user may work in. */
  branches: string[];
}

export type NewUserAccount = Omit<UserAccount, 'id'> & { password: string };
