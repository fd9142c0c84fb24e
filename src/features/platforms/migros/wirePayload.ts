import { encryptAesEcb } from '@/core/crypto/aes';

/** The body of every POST. */
export interface MigrosEncryptedWirePayload {
  /** The request's JSON text, encrypted, in Base64. */
  value: string;
}

const KEY_BYTES = 32;

export function buildMigrosRijndaelAesEncryptedWirePayload(
  request: object,
  secretKey: string | null | undefined,
): MigrosEncryptedWirePayload {
  // The platform cuts or zero-fills the text's bytes; it uses no key derivation function.
  const key = new Uint8Array(KEY_BYTES);
  key.set(new TextEncoder().encode(assertMigrosSecretKey(secretKey)).subarray(0, KEY_BYTES));
  return { value: encryptAesEcb(JSON.stringify(request), key) };
}

/** Returns the trimmed key. */
export function assertMigrosSecretKey(secretKey: string | null | undefined): string {
  const text = String(secretKey ?? '').trim();
  if (!text) throw new Error('Migros Yemek SecretKey ayarı boş; entegrasyon ayarlarını kontrol edin.');
  return text;
}
