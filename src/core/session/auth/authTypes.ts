import type { AuthToken } from '@/core/http/httpTypes';

/** The cloud sends some fields under two names. */
export interface AuthUser {
  id: string;
  email?: string;
  username?: string;
  userName?: string;
  name?: string;
  fullName?: string;
  phone?: string;
  phoneNumber?: string;
  /** The role in every branch that has no assignment of its own. */
  roleId?: string;
  /** "admin" is the company's administrator. */
  role?: string;
  permissions?: unknown[];
  branchId?: string;
  branches?: string[];
  companyId?: string;
  usePinCode?: boolean;
  useCallerId?: boolean;
  isVerified?: boolean;
  isActive?: boolean;
  isOnboarded?: boolean;
  isBeta?: boolean;
}

export interface LoginResponse {
  user: AuthUser;
  token: AuthToken;
}

export interface Credentials {
  username: string;
  password: string;
}

export interface Registration {
  companyName: string;
  fullName: string;
  email: string;
  phoneNumber: string;
  password: string;
}
