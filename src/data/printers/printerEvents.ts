const listeners = new Set<() => void>();

/** Lets a higher layer drop its copy of the printers, templates and redirections. */
export const onPrintersChanged = (listener: () => void): void => void listeners.add(listener);

export function notifyPrintersChanged(): void {
  for (const listener of listeners) listener();
}
