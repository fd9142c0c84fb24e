/*
 * Holds the pure rules behind the user dialogs: cleaning typed text, finding wrong fields, and
 * converting between a form and the account data. Phone numbers pass through one conversion to
 * national digits, so the mask, the check and the requests agree on what counts as a digit of the
 * number. The checks should run before a request is built, since building one validates nothing.
 */
import { isValidEmail } from '@/core/utils/text';
import type { NewUserAccount, UserAccount } from '@/data/users/userTypes';
import type { Problems } from '../shared/formFields';
import { digitsOf, TURKEY, toNationalNumber } from '../shared/phoneNumbers';
import type { PasswordErrors, UserAddForm, UserEditForm } from '../store/ui2/users';

const PHONE_DIGITS = 10;
const PIN_DIGITS = 4;

export const toPin = (text: string) => digitsOf(text).slice(0, PIN_DIGITS);

/**
 * A bracket or dash appears only once a digit follows it. Deleting the 4 from "(555) 123-4"
 * therefore gives "(555) 123", and the next deletion reaches a digit instead of a dash that would
 * come straight back.
 */
export function maskPhone(text: string): string {
  const digits = toNationalNumber(text);
  if (digits.length <= 3) return digits;
  const start = `(${digits.slice(0, 3)}) ${digits.slice(3, 6)}`;
  return digits.length <= 6 ? start : `${start}-${digits.slice(6, PHONE_DIGITS)}`;
}

/**
 * True means that the rule is broken. Lengths 8 to 12 pass, and only unaccented Latin letters
 * satisfy the letter rules.
 */
export const checkPassword = (password: string): PasswordErrors => ({
  minLength: password.length < 8,
  maxLength: password.length > 12,
  noUpperCase: !/[A-Z]/.test(password),
  noLowerCase: !/[a-z]/.test(password),
  noDigit: !/\d/.test(password),
});

interface FormRules {
  /** True for an administrator; other users see no branch field. */
  needsBranch: boolean;
}

/** These fields are only marked: no message is shown. */
export const findUserProblems = (form: UserEditForm, { needsBranch }: FormRules): Problems<UserEditForm> => ({
  fullName: !form.fullName.trim(),
  selectedRoleId: !form.selectedRoleId,
  phoneNumber: toNationalNumber(form.phoneNumber).length < PHONE_DIGITS,
  email: !isValidEmail(form.email),
  pinCode: form.pinCode.length !== PIN_DIGITS,
  selectedBranchIds: needsBranch && form.selectedBranchIds.length === 0,
});

/**
 * One broken password rule is enough to mark the field.
 */
export const findNewUserProblems = (form: UserAddForm, rules: FormRules): Problems<UserAddForm> => ({
  ...findUserProblems(form, rules),
  password: Object.values(checkPassword(form.password)).includes(true),
});

/**
 * Expects a form that passed the check. Here the country prefix is put before the national digits:
 * "(555) 123-4567" becomes "+905551234567".
 */
export const toNewUserRequest = (form: UserAddForm): NewUserAccount => ({
  fullName: form.fullName.trim(),
  roleId: form.selectedRoleId,
  phoneNumber: TURKEY + toNationalNumber(form.phoneNumber),
  email: form.email.trim(),
  pinCode: form.pinCode,
  password: form.password,
  branches: form.selectedBranchIds,
});

/**
 * The phone number is taken over unmasked.
 */
export const toUserForm = (user: UserAccount): UserEditForm => ({
  fullName: user.fullName,
  selectedRoleId: user.roleId,
  phoneNumber: user.phoneNumber,
  email: user.email,
  pinCode: user.pinCode,
  selectedBranchIds: user.branches,
});

/** Unlike a new user's, this phone number has no country prefix. */
export const toChangedUserRequest = (id: string, form: UserEditForm): UserAccount => ({
  id,
  fullName: form.fullName.trim(),
  roleId: form.selectedRoleId,
  phoneNumber: toNationalNumber(form.phoneNumber).slice(0, PHONE_DIGITS),
  email: form.email.trim(),
  pinCode: form.pinCode,
  branches: form.selectedBranchIds,
});
