/*
 * Pins down the form rules and the strength levels with tables of inputs and expected results. The
 * login cases check messages, the registration cases check the two stages of approval separately,
 * and the rest cover phone normalisation, single-field errors, password rules and the strength
 * bar. Only pure functions are called, so no component is rendered and no store is set up.
 */
import {
  brokenPasswordRules,
  canSendLogin,
  isRegistrationComplete,
  loginErrors,
  registerFieldError,
  registrationSubmitErrors,
  toNationalPhone,
} from './formRules';
import { checkStrength, strengthLevel } from './PasswordStrengthBar';

const MAIL = 'Gecerli bir email formati giriniz';

// `toEqual` compares the whole object, so an unexpected extra error fails a case as well. A
// trailing blank makes an address invalid, and three characters are one too few for a password.
test.each([
  { email: 'ayse@lokanta.test', password: 'abcd', errors: {} },
  { email: 'ayse@lokanta', password: 'abcd', errors: { email: MAIL } },
  { email: 'ayse@lokanta.test ', password: 'abcd', errors: { email: MAIL } },
  { email: 'revuzuve', password: 'revuzuve', errors: {} },
  { email: 'admin', isDemo: true, password: 'abcd', errors: {} },
  { email: ' ', password: '', errors: { email: 'Kullanici adi zorunludur', password: 'Sifre zorunludur' } },
  { email: 'a@b.c', password: 'abc', errors: { password: 'Sifre en az 4 karakter olmalidir' } },
])('login as "$email" with "$password"', ({ email, password, isDemo = false, errors }) => {
  expect(loginErrors({ email, password, isDemo })).toEqual(errors);
});

test('blanks around a password do not count towards its length', () => {
  // " abc" is four characters long but counts as three, whereas "abcd " still has four after
  // trimming.
  const isSendable = (password: string) => canSendLogin({ email: 'a', password, isDemo: false });
  expect(['    ', ' abc', 'abcd '].map(isSendable)).toEqual([false, false, true]);
});

/**
 * Valid in every field. Each case below replaces one value, so a failure points at that field.
 */
const form = {
  companyName: 'Lokanta',
  fullName: 'Ayşe',
  phoneNumber: '05551234567',
  email: 'a@b.com',
  password: 'Abcdefg1',
};

// `isComplete` is what opens the button, `invalidFields` what the check on submit refuses. A phone
// number without its zero and a short password pass the first and fail the second, so both
// functions are needed. A blank company name passes both.
test.each([
  { change: {}, isComplete: true, invalidFields: undefined },
  { change: { companyName: ' ' }, isComplete: true, invalidFields: undefined },
  { change: { fullName: '' }, isComplete: false, invalidFields: undefined },
  { change: { email: 'a@b.c' }, isComplete: false, invalidFields: undefined },
  { change: { phoneNumber: '5551234567' }, isComplete: true, invalidFields: ['phoneNumber'] },
  { change: { password: 'Abc1' }, isComplete: true, invalidFields: ['password'] },
])('a registration with $change', ({ change, isComplete, invalidFields }) => {
  const changed = { ...form, ...change };
  expect(isRegistrationComplete(changed)).toBe(isComplete);
  const errors = registrationSubmitErrors(changed);
  expect(errors && Object.keys(errors)).toEqual(invalidFields);
});

// The zero after the country code may be present or missing; either way exactly one leads the
// result.
test.each(['+90 555 123 45 67', '+90 0555 123 45 67', '0090 555 123 45 67', '0555 123 45 67'])(
  '%s is a national number',
  (text) => {
    expect(toNationalPhone(text)).toBe(form.phoneNumber);
  },
);

// A single blank counts as a filled-in name, so only a really empty field is reported as required.
test('a field has an error when it is empty or malformed', () => {
  expect(registerFieldError('email', '')).toBe('Email adresi zorunludur');
  expect(registerFieldError('email', 'a@b.c')).toBe(MAIL);
  expect(registerFieldError('fullName', ' ')).toBeUndefined();
});

// "Ş" does not satisfy the upper-case rule. The expected lists follow the key order of the
// returned object, because `toEqual` compares arrays by position.
test.each([
  ['Abcdefg1', []],
  ['Şbcdefg1', ['noUpperCase']],
  ['abc', ['minLength', 'noUpperCase', 'noDigit']],
  ['ABCDEFGHIJ123', ['maxLength', 'noLowerCase']],
])('the password "%s" breaks %j', (password, broken) => {
  const rules = brokenPasswordRules(password);
  expect(Object.keys(rules).filter((rule) => rules[rule as keyof typeof rules])).toEqual(broken);
});

// Five dots reach a score of exactly 10 and light one segment, while seven give 14 and light none.
// "aB3" mixes three kinds but is held at level 1 by its length.
test.each([
  ['', 0],
  ['....', 0],
  ['.....', 1],
  ['.......', 0],
  ['aB3', 1],
  ['abcdefgh', 1],
  ['abcdefg1', 2],
  ['Abcdefg1', 3],
  ['Abcdefg1.', 4],
])('the password "%s" lights %i segments', (password, level) => {
  expect(strengthLevel(checkStrength(password))).toBe(level);
});
