type KeyHandler = (key: string) => void;

/** The floating numpad sends its keys to the most recently opened dialog. */
const handlers: KeyHandler[] = [];

/** Dialogs push a handler when they open and pop it when they close. */
export const pushSaleFloatingNumpadHandler = (handler: KeyHandler): void => void handlers.push(handler);

export const popSaleFloatingNumpadHandler = (): void => void handlers.pop();

/** Returns false when no handler is registered. */
export function dispatchSaleFloatingNumpadKey(key: string): boolean {
  const handler = handlers.at(-1);
  handler?.(key);
  return handler !== undefined;
}

/** Applies a digit, ",", "." or "backspace". The result always uses a decimal point. */
export function applyFloatingNumpadKeyToDecimalString(text: string, key: string, maxLength: number): string {
  if (key === 'backspace') return text.slice(0, -1) || '0';
  if (key === ',' || key === '.') return text.includes('.') ? text : `${text || '0'}.`;
  if (!/^\d$/.test(key) || text.length >= maxLength) return text;
  return text === '0' ? key : text + key;
}
