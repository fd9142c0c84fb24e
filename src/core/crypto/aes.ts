import { cbc, ecb } from '@noble/ciphers/aes.js';
import { base64ToBytes, bytesToBase64 } from '../utils/base64';

// Both use PKCS#7 padding, UTF-8 plain text and Base64 cipher text, and throw on a key that is not 16, 24 or
// 32 bytes long. The modes are dictated by the other side; neither authenticates the message.

export const encryptAesEcb = (text: string, key: Uint8Array): string =>
  bytesToBase64(ecb(key).encrypt(new TextEncoder().encode(text)));

/** Also throws on malformed cipher text or wrong padding. */
export const decryptAesCbc = (base64: string, key: Uint8Array, iv: Uint8Array): string =>
  new TextDecoder().decode(cbc(key, iv).decrypt(base64ToBytes(base64)));
