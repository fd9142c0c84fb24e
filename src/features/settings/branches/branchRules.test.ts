/*
 * Pins down how phone numbers are normalised for a request and which form problem is reported
 * first.
 */
import type { Branch } from '@/core/session/btmStore';
import { firstProblem } from '../shared/formFields';
import { BRANCH_FORM } from '../store/ui4/branch';
import { findBranchProblems, toBranchRequest } from './branchRules';

// A number without a country code gets +90, a leading 0 is dropped even after +90, and other
// country codes stay. Input without digits becomes null.
test.each([
  ['555 111 22 33', '+905551112233'],
  ['905551112233', '+905551112233'],
  ['+90 555-111-2233', '+905551112233'],
  ['+90 0555 111 22 33', '+905551112233'],
  [' +49 30 1234', '+49301234'],
  ['0532 111 22 33', '+905321112233'],
  [' - ', null],
  [null, null],
])('the phone number %p is sent as %p', (phoneNumber, sent) => {
  expect(toBranchRequest({ phoneNumber } as Branch, undefined).phoneNumber).toBe(sent);
});

// The first row breaks both rules and expects the name's message.
test.each([
  ['  ', 'x', 'Şube adı boş olamaz'],
  ['Moda', 'a@b', 'Geçerli bir email adresi giriniz'],
  ['Moda', ' a@b.co ', undefined],
  ['Moda', '  ', undefined],
])('name %p with e-mail %p gives %p', (name, email, problem) => {
  expect(firstProblem(findBranchProblems({ ...BRANCH_FORM, name, email }))).toBe(problem);
});
