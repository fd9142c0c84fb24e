import { apiConfigService } from '@/core/config/apiConfigService';
import { buildSettings } from '@/core/config/buildSettings';
import { decryptAesCbc } from '@/core/crypto/aes';
import { sleep } from '@/core/utils/timing';
import type { AdminUser } from './adminTypes';

export interface DecryptedBatch {
  /** By the user's id, or by the encrypted address if there is none. Empty if it could not be decrypted. */
  emails: Record<string, string>;
}

const BATCH_SIZE = 10;
const GROUP_SIZE = 5;
/** Lets the interface draw between batches. */
const PAUSE = 10;

/** Decrypts the e-mail addresses of the cloud's user lists. Passwords and PINs are never read. */
export const passwordDecryptionService = { decryptPassword, decryptUsersBatch };

/** Returns an empty text if the field cannot be decrypted. */
async function decryptPassword(text?: string | null): Promise<string> {
  if (!text) return '';
  try {
    const encoder = new TextEncoder();
    const key = encoder.encode(apiConfigService.appSecret.replace(/-/g, '').slice(0, 32));
    return decryptAesCbc(text, key, encoder.encode(buildSettings.adminCipherIv));
  } catch {
    return '';
  }
}

async function decryptUsersBatch(
  users: AdminUser[],
  onProgress?: (soFar: DecryptedBatch) => void,
): Promise<DecryptedBatch> {
  const emails: DecryptedBatch['emails'] = {};
  async function decryptUser({ id, email }: AdminUser): Promise<void> {
    if (!email) return;
    const key = id || email;
    if (!emails[key]) emails[key] = await decryptPassword(email);
  }

  for (const batch of inChunks(users, BATCH_SIZE)) {
    for (const group of inChunks(batch, GROUP_SIZE)) await Promise.all(group.map(decryptUser));
    onProgress?.({ emails: { ...emails } });
    await sleep(PAUSE);
  }
  return { emails };
}

const inChunks = <Item>(items: Item[], size: number): Item[][] =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, at) => items.slice(at * size, (at + 1) * size));
