/*
 * Converts a branch between its stored, form and request shapes and checks the form. For an edit,
 * `withNationalPhone` and `toBranchForm` prepare the fields, then `toEditedBranch` and
 * `toBranchRequest` build what is sent.
 */
import type { Branch } from '@/core/session/btmStore';
import { isValidEmail } from '@/core/utils/text';
import type { Currency } from '@/data/payments/paymentTypes';
import type { Problems } from '../shared/formFields';
import { toInternationalNumber } from '../shared/phoneNumbers';
import type { BranchForm } from '../store/ui4/branch';

/**
 * A passive branch is never the last active one, even if no branch is active.
 */
export const isLastActive = (branch: Branch, branches: readonly Branch[]) =>
  branch.isActive && branches.filter(({ isActive }) => isActive).length <= 1;

/**
 * "+905551112233" becomes "5551112233"; numbers with another country code keep it.
 */
export const withNationalPhone = (branch: Branch): Branch => ({
  ...branch,
  phoneNumber: branch.phoneNumber?.replace(/^\+90/, ''),
});

export const toBranchForm = (branch: Branch) => ({
  name: branch.name ?? '',
  address: branch.address ?? '',
  phoneNumber: branch.phoneNumber ?? '',
  email: branch.email ?? '',
  isMasterBranch: branch.isMasterBranch ?? false,
  useMasterDepartment: branch.useMasterDepartment ?? false,
});

/** A branch may have no e-mail address. */
export const findBranchProblems = ({ name, email }: BranchForm): Problems<BranchForm> => ({
  name: !name.trim() && 'Şube adı boş olamaz',
  email: email.trim() !== '' && !isValidEmail(email.trim()) && 'Geçerli bir email adresi giriniz',
});

/** Saving also activates a passive branch. */
export const toEditedBranch = (branch: Branch, form: ReturnType<typeof toBranchForm>): Branch => ({
  ...branch,
  name: form.name.trim(),
  address: form.address.trim() || null,
  phoneNumber: form.phoneNumber || null,
  email: form.email.trim() || null,
  isMasterBranch: form.isMasterBranch,
  useMasterDepartment: form.useMasterDepartment,
  isActive: true,
});

/**
 * Restores the prefix that `withNationalPhone` removed. An empty number is sent as null, and
 * without a chosen currency the branch keeps its own.
 */
export const toBranchRequest = (branch: Branch, currency: Currency | undefined): Branch => ({
  ...branch,
  phoneNumber: toInternationalNumber(branch.phoneNumber ?? '') || null,
  currencyId: currency?.id ?? branch.currencyId,
});
