import { parseDecimal } from '@/core/utils/amounts';

const MAX_LENGTH = 10;

/** Kuruş have two digits, so a further one is a slip of the finger. */
const IS_COMPLETE = /\.\d\d$/;

export const CLEAR_KEY = '';

/** Returns the keyed text after a digit, a decimal sign or "backspace", or null if the key is ignored. */
export function applyAmountKey(text: string, key: string): string | null {
  if (key === 'backspace') return text.slice(0, -1) || '0';
  if (text.length >= MAX_LENGTH) return null;
  if (key === '.' || key === ',') return text.includes('.') ? text : `${text || '0'}.`;
  if (!/^\d$/.test(key) || IS_COMPLETE.test(text)) return null;
  const keyed = text === '0' ? key : text + key;
  return keyed.startsWith('0.00') ? '0' : keyed;
}

/** The keyed text after the till has filled in the amount, so that the next key starts a new one. */
export const NOTHING_KEYED = '0';

/** The keyed amount, number of units to select or of shares to split into. 0 if nothing is keyed. */
export const toKeyedNumber = (text: string): number => parseDecimal(text) || 0;

/** Reads an amount that the till has written. */
export const toAmount = (text: string): number => Number(text) || 0;
