const MAX_LENGTH = 10;

export const CLEAR_KEY = '';

/** Returns the keyed text after a digit, a decimal sign or "backspace", or null if the key is ignored. */
export function applyAmountKey(text: string, key: string): string | null {
  if (key === 'backspace') return text.slice(0, -1) || '0';
  if (text.length >= MAX_LENGTH) return null;
  if (key === '.' || key === ',') return text.includes('.') ? text : `${text || '0'}.`;
  if (!/^\d$/.test(key)) return null;
  const keyed = text === '0' ? key : text + key;
  return keyed.startsWith('0.00') ? '0' : keyed;
}

export const toAmount = (text: string): number => Number(text) || 0;
