/** Writes to the console of a development build; nothing is kept. */
export function trace(message: string, data: object = {}): void {
  if (__DEV__) console.info(message, data);
}

export function traceWarning(message: string, data: object): void {
  if (__DEV__) console.warn(message, data);
}
