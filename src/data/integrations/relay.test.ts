/*
 * Checks where a token is looked for in a platform's reply, including the fallback when the
 * preferred place is empty or missing, and that credentials with non-ASCII letters encode
 * correctly.
 */
import { findPayload, toBasicCredentials } from './relay';

test.each([
  [{ token: 'top', data: { token: 'inner' } }, 'top', 'top'],
  [{ token: 'top', data: { token: 'inner' } }, 'data', 'inner'],
  [{ token: '', data: { token: 'inner' } }, 'top', 'inner'],
  [{ token: 'top', data: null }, 'data', 'top'],
  [null, 'top', undefined],
] as const)('the token of %j, preferring %s, is %s', (reply, prefer, token) => {
  expect(findPayload(reply, 'token', { prefer })?.token).toBe(token);
});

test('Basic credentials are encoded as UTF-8', () => {
  expect(toBasicCredentials('anahtar', 'şifre')).toBe(Buffer.from('anahtar:şifre').toString('base64'));
});
