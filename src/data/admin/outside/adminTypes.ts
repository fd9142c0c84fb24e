export interface AdminCompany {
  id?: string;
  name?: string;
  /** "Demo" marks a demo company. */
  type?: string;
  isOnboarded?: boolean;
  createdDate?: string;
  branches?: { name?: string; email?: string; phoneNumber?: string; address?: string }[];
}

/** A registration that waits for approval. */
export interface CompanyPreRegistration {
  companyName?: string;
  fullName?: string;
  email?: string;
  phoneNumber?: string;
  companyType?: string;
  isOnboarded?: boolean;
  createdDate?: string;
}

/** The cloud sends `email` encrypted; see `passwordDecryptionService`. */
export interface AdminUser {
  id?: string;
  email?: string;
}

/** A request body that is sent as it is. `Member` names the texts that the service reads from it. */
export type AdminRequest<Member extends string = never> = Partial<Record<Member, string>> &
  Record<string, unknown>;
