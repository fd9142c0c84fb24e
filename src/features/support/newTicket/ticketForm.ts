/*
 * Keeps the rules of the ticket form as plain functions without state. A single check per field
 * yields the error text, and the validity of the whole form is built on that check, so the send
 * button and the messages agree. The rest shapes the request body and formats file sizes for the
 * attachment list.
 */
import type { NewTicketField } from '@/data/home/homeStore';
import type { CreateSupportTicketRequest } from '@/data/support/supportTypes';

type TicketForm = Record<NewTicketField, string>;

/** Blanks count; nothing is trimmed. */
export const LENGTHS = { title: { min: 5, max: 100 }, description: { min: 25, max: 1000 } };

const NAMES = { title: 'Konu başlığı', description: 'Açıklama' };

/**
 * Checks the lower limit only: for a title, 5 characters pass, 4 give the minimum message and none
 * gives the required message.
 */
export function findFieldError(field: NewTicketField, text: string): string | undefined {
  const { min } = LENGTHS[field];
  if (text.length >= min) return undefined;
  return text ? `${NAMES[field]} en az ${min} karakter olmalıdır.` : `${NAMES[field]} alanı zorunludur.`;
}

export const isValidForm = ({ title, description }: TicketForm): boolean =>
  !findFieldError('title', title) && !findFieldError('description', description);

interface Sender {
  branchId?: string | null;
  phoneNumber?: string | null;
  email?: string | null;
}

/**
 * Without attachments the key is left out altogether, because spreading false adds nothing.
 */
export const toTicketRequest = (
  { title, description }: TicketForm,
  { branchId, phoneNumber, email }: Sender,
  attachmentIds: string[],
): CreateSupportTicketRequest => ({
  title,
  description,
  branchId: branchId ?? '',
  phoneNumber: phoneNumber ?? '',
  email: email ?? '',
  ...(attachmentIds.length > 0 && { attachmentIds }),
});

const SIZE_UNITS = ['Bytes', 'KB', 'MB', 'GB'];

/** "1.5 KB" */
export function formatFileSize(bytes: number): string {
  // The logarithm of 0 is minus infinity and that of a fraction is negative, so neither would give
  // a valid unit index.
  if (bytes < 1) return '0 Bytes';
  // Each unit is 2^10 times the one before. For 1536 the logarithm is about 10.58, which gives
  // index 1 and "1.5 KB". The cap keeps larger sizes in GB.
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), SIZE_UNITS.length - 1);
  return `${Math.round((bytes / 1024 ** power) * 100) / 100} ${SIZE_UNITS[power]}`;
}
