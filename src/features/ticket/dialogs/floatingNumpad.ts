type KeyHandler = (key: string) => void;

/** One numpad floats over the sale screen; the dialog opened last has its keys. */
const handlers: KeyHandler[] = [];

/** A dialog that opens pushes, and pops when it closes. */
export const pushSaleFloatingNumpadHandler = (handler: KeyHandler): void => void handlers.push(handler);

export const popSaleFloatingNumpadHandler = (): void => void handlers.pop();

/** False when no dialog wants the key. */
export function dispatchSaleFloatingNumpadKey(key: string): boolean {
  const handler = handlers.at(-1);
  handler?.(key);
  return handler !== undefined;
}

/** The text after one more key: a digit, "," or ".", or "backspace". The decimals always follow a point. */
export function applyFloatingNumpadKeyToDecimalString(text: string, key: string, maxLength: number): string {
  if (key === 'backspace') return text.slice(0, -1) || '0';
  if (key === ',' || key === '.') return text.includes('.') ? text : `${text || '0'}.`;
  if (!/^\d$/.test(key) || text.length >= maxLength) return text;
  return text === '0' ? key : text + key;
}
