/*
 * Compares the AES helpers with Node's own implementation, and checks that damaged input throws.
 */
import { createCipheriv } from 'node:crypto';
import { decryptAesCbc, encryptAesEcb } from './aes';

const key = new TextEncoder().encode('0123456789abcdef0123456789abcdef');
/**
 * Bytes 3 to 18, which makes the 16 that CBC needs.
 */
const iv = key.slice(3, 19);

function encryptWithNode(mode: 'ecb' | 'cbc', text: string) {
  const cipher = createCipheriv(`aes-256-${mode}`, key, mode === 'cbc' ? iv : null);
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64');
}

test.each(['', 'exactly 16 bytes', '{"not":"Şiş köfte, acısız 🌶","orderId":7001}'])(
  "agrees with Node's AES on %j",
  (text) => {
    expect(encryptAesEcb(text, key)).toBe(encryptWithNode('ecb', text));
    expect(decryptAesCbc(encryptWithNode('cbc', text), key, iv)).toBe(text);
  },
);

// `AAAA` is valid Base64 but decodes to 3 bytes, which is not a whole 16-byte block.
test.each(['not base64!', 'AAAA', encryptWithNode('ecb', 'wrong mode')])('throws on %j', (text) => {
  expect(() => decryptAesCbc(text, key, iv)).toThrow();
});
