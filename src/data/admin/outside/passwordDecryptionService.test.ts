import { createCipheriv } from 'node:crypto';
import { apiConfigService } from '@/core/config/apiConfigService';
import { buildSettings } from '@/core/config/buildSettings';
import { passwordDecryptionService } from './passwordDecryptionService';

const { decryptPassword, decryptUsersBatch } = passwordDecryptionService;

function encrypt(plain: string | Buffer, key = '0123456789abcdef0123456789abcdef'): string {
  const cipher = createCipheriv('aes-256-cbc', key, buildSettings.adminCipherIv);
  return Buffer.concat([cipher.update(plain), cipher.final()]).toString('base64');
}

beforeAll(() => {
  apiConfigService.getConfig().appSecret = '01234567-89ab-cdef-0123-456789abcdef';
});

test.each([
  ['an address of several blocks', encrypt('şükrü.öztürk@lokanta.test'), 'şükrü.öztürk@lokanta.test'],
  ['malformed UTF-8', encrypt(Buffer.from([0x61, 0xff])), 'a\ufffd'],
  ['text that is not Base64', 'ali@lokanta.test', ''],
  ['an incomplete block', 'YWJj', ''],
  ['text encrypted with another key', encrypt('ali', 'x'.repeat(32)), ''],
])('decrypts or empties %s', async (_title, text, expected) => {
  expect(await decryptPassword(text)).toBe(expected);
});

test('decrypts a user list in batches, past a damaged address, and reads nothing but addresses', async () => {
  const users = Array.from({ length: 20 }, (_, at) => ({
    id: `u${at}`,
    email: encrypt(`${at}@a.test`),
    password: encrypt('gizli'),
  }));
  users[1]!.email = '?';
  users[2]!.email = '?';
  const nameless = encrypt('x@a.test');
  const repeated = ['u0', 'u1'].map((id) => ({ id, email: encrypt('again@a.test') }));
  const onProgress = jest.fn();

  const result = await decryptUsersBatch([...users, {}, { email: nameless }, ...repeated], onProgress);

  expect(onProgress.mock.calls.map(([{ emails }]) => Object.keys(emails).length)).toEqual([10, 20, 21]);
  expect(result.emails).toMatchObject({ u0: '0@a.test', u1: 'again@a.test', u2: '', [nameless]: 'x@a.test' });
  expect(JSON.stringify(result)).not.toContain('gizli');
});
