/*
 * Validates the sign-in, password-reset and registration forms with pure functions that return the
 * message to show. A valid form gives an empty object, null or undefined, depending on the
 * function. Registration is checked in two stages: registerFieldError judges single fields and
 * isRegistrationComplete repeats it over the form, while lengths wait for
 * registrationSubmitErrors.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { isValidEmail } from '@/core/utils/text';
import type { RegisterField } from './authFormStore';

const REGISTER_EMAIL = /^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}$/;

const MIN_LOGIN_PASSWORD = 4;

interface Login {
  email: string;
  password: string;
  isDemo: boolean;
}

/** Enables the button; the format is validated on submit. */
export const canSendLogin = ({ email, password }: Login) =>
  email.trim() !== '' && password.trim().length >= MIN_LOGIN_PASSWORD;

/**
 * Gives at most one error per field: "ab" as password gets the length message, three blanks get
 * the "required" one.
 */
export function loginErrors({ email, password, isDemo }: Login): { email?: string; password?: string } {
  const errors: ReturnType<typeof loginErrors> = {};
  // A demo login and the configured demo credential skip the format check, but must still be
  // filled in.
  if (!email.trim()) errors.email = 'Kullanici adi zorunludur';
  else if (!isDemo && email !== buildSettings.demoCredential && !isValidEmail(email)) {
    errors.email = 'Gecerli bir email formati giriniz';
  }
  if (!password.trim()) errors.password = 'Sifre zorunludur';
  else if (password.length < MIN_LOGIN_PASSWORD) errors.password = 'Sifre en az 4 karakter olmalidir';
  return errors;
}

export function resetAddressError(address: string): string | null {
  if (!address) return 'E-posta zorunludur';
  return isValidEmail(address) ? null : 'Gecerli bir e-posta adresi giriniz';
}

const MISSING_TEXTS: Record<RegisterField, string> = {
  companyName: 'Isletme adi zorunludur',
  fullName: 'Isim, soyisim zorunludur',
  phoneNumber: 'Telefon numarasi zorunludur',
  email: 'Email adresi zorunludur',
  password: 'Sifre zorunludur',
};

type Registration = Record<RegisterField, string>;

export function registerFieldError(field: RegisterField, value: string): string | undefined {
  if (!value) return MISSING_TEXTS[field];
  if (field === 'email' && !REGISTER_EMAIL.test(value)) return 'Gecerli bir email formati giriniz';
  return undefined;
}

export const isRegistrationComplete = (form: Registration) =>
  Object.entries(form).every(([field, value]) => !registerFieldError(field as RegisterField, value));

/**
 * Counts the leading 0: "+90 555 111 22 33" becomes 905551112233 and then 05551112233, which has
 * 11 digits.
 */
const PHONE_LENGTH = 11;
/**
 * Both limits are inclusive, so 8 and 12 characters break no length rule.
 */
const MIN_PASSWORD = 8;
const MAX_PASSWORD = 12;

/** Keeps the digits and replaces the "+90" that autofill often adds, also before a "0", by "0". */
export const toNationalPhone = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^(0*90|0)0*(?=\d{10}$)/, '0')
    .slice(0, PHONE_LENGTH);

/** Errors that are checked only on submit. */
export function registrationSubmitErrors({
  phoneNumber,
  password,
}: Registration): Partial<Registration> | undefined {
  // Returns at the first broken rule, so a short phone number hides a short password until it is
  // corrected.
  if (phoneNumber.length < PHONE_LENGTH) {
    return { phoneNumber: 'Telefon numaranizi dogru formatta giriniz!\norn: 0555XXXXXXX' };
  }
  if (password.length < MIN_PASSWORD) return { password: 'Sifre en az 8 karakter uzunlugunda olmalidir!' };
  return undefined;
}

/** Each flag is true while its rule is broken. */
export const brokenPasswordRules = (password: string) => ({
  minLength: password.length < MIN_PASSWORD,
  maxLength: password.length > MAX_PASSWORD,
  noUpperCase: !/[A-Z]/.test(password),
  noLowerCase: !/[a-z]/.test(password),
  noDigit: !/[0-9]/.test(password),
});
