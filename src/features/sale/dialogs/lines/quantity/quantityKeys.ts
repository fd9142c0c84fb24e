import { QuantityTab } from './quantityTab';

export interface KeyedAmount {
  amount: number;
  /** The keyed text. "0" means nothing is keyed yet, so the next digit replaces the amount. */
  currentAmount: string;
}

type QuantityForm = KeyedAmount & { activeTab?: number };

const MAX_AMOUNT = 10_000;
const CLEARED = { amount: 0, currentAmount: '0' };

/** A key of the dialog's keypad: a digit, "." or "C". A digit that would exceed the maximum is ignored. */
export function applyKeypadKey(keyed: QuantityForm, key: string): KeyedAmount {
  const next = applyKey(keyed, key);
  return next.amount > MAX_AMOUNT ? keyed : next;
}

/** A key of the floating numpad: a digit, "," or "backspace". A digit too many gives the maximum. */
export function applyNumpadKey(keyed: QuantityForm, key: string): KeyedAmount {
  const next = applyKey(keyed, key === ',' ? '.' : key);
  return next.amount > MAX_AMOUNT ? fromNumber(String(MAX_AMOUNT)) : next;
}

function applyKey(keyed: QuantityForm, key: string): KeyedAmount {
  const { amount, currentAmount: text, activeTab } = keyed;
  const isComplete = activeTab === QuantityTab.FromPrice && /\.\d\d$/.test(text);
  if (key === 'C') return CLEARED;
  if (key === 'backspace') return fromNumber(text.slice(0, -1) || '0');
  if (key === '.') return text.includes('.') ? keyed : { amount, currentAmount: `${text}.` };
  return /^\d$/.test(key) && !isComplete ? fromNumber(text === '0' ? key : text + key) : keyed;
}

const fromNumber = (text: string): KeyedAmount => ({ amount: Number(text) || 0, currentAmount: text });
