/*
 * Checks the rules for user forms: which fields count as wrong, how a phone number is shown while
 * typing, and what is sent for a new and for a changed user. The cases start from one valid form
 * and change only what they are about.
 */
import {
  findNewUserProblems,
  findUserProblems,
  maskPhone,
  toChangedUserRequest,
  toNewUserRequest,
  toPin,
} from './userRequests';

/**
 * Valid as it stands, which the first case below proves. The blanks around the name are there to
 * show that requests trim it.
 */
const FORM = {
  fullName: ' Ali Can ',
  selectedRoleId: 'waiter',
  phoneNumber: '(555) 123-4567',
  email: 'ali@lokanta.com.tr',
  pinCode: '1234',
  password: 'Lokanta1',
  selectedBranchIds: ['b2', 'b1'],
  showBranchPicker: false,
};

/**
 * Names come out in the order in which the checks build their result, so the expected lists must
 * follow it, with password last.
 */
const wrongFields = (problems: object) =>
  Object.entries(problems).flatMap(([field, isWrong]) => (isWrong ? [field] : []));

// The passwords break one rule each: Ş is not within A-Z, then no small letter, no digit, 7
// characters and 13 characters.
test.each([
  [{}, []],
  [{ fullName: ' ', selectedRoleId: '', email: '' }, ['fullName', 'selectedRoleId', 'email']],
  [{ phoneNumber: '(555) 123-456', pinCode: '123' }, ['phoneNumber', 'pinCode']],
  [{ email: 'ali@lokanta.com ' }, ['email']],
  [{ email: 'ali@lokanta' }, ['email']],
  [{ password: 'Şokanta1' }, ['password']],
  [{ password: 'LOKANTA1' }, ['password']],
  [{ password: 'Lokantam' }, ['password']],
  [{ password: 'Lokant1' }, ['password']],
  [{ password: 'Lokanta123456' }, ['password']],
  [{ selectedBranchIds: [] }, ['selectedBranchIds']],
])('a new user with %j has the wrong fields %j', (change, fields) => {
  expect(wrongFields(findNewUserProblems({ ...FORM, ...change }, { needsBranch: true }))).toEqual(fields);
});

// The number has ten digits, but only nine remain once the leading 0 is dropped, so it is too
// short.
test('only an administrator must choose a branch, and an edited phone is checked without its prefix', () => {
  const form = { ...FORM, selectedBranchIds: [], phoneNumber: '0555123456' };
  expect(wrongFields(findUserProblems(form, { needsBranch: false }))).toEqual(['phoneNumber']);
});

test.each([
  ['555', '555'],
  ['5551', '(555) 1'],
  ['(555) 123-', '(555) 123'],
  ['555x12345678', '(555) 123-4567'],
  ['05551234567', '(555) 123-4567'],
])('the phone mask shows %s as %s', (typed, shown) => expect(maskPhone(typed)).toBe(shown));

test('a new user is sent with the country prefix and a PIN of four digits', () => {
  expect(toNewUserRequest({ ...FORM, pinCode: toPin('1a2 345') })).toEqual({
    fullName: 'Ali Can',
    roleId: 'waiter',
    phoneNumber: '+905551234567',
    email: FORM.email,
    pinCode: '1234',
    password: 'Lokanta1',
    branches: ['b2', 'b1'],
  });
});

test.each([
  '05551234567',
  '+90 (555) 123 45 67',
  '905551234567',
  '(0555) 123 4567',
  '+05551234567',
  '555-123-456789',
])('an edit sends %s as the national number, without a password', (phoneNumber) => {
  // The spread form still holds a password, so the last check proves that the request leaves it
  // out.
  const request = toChangedUserRequest('u1', { ...FORM, phoneNumber });
  expect(request).toMatchObject({ id: 'u1', phoneNumber: '5551234567' });
  expect(request).not.toHaveProperty('password');
});
