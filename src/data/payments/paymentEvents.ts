const listeners = new Set<() => void>();

/** For higher layers whose data a payment makes stale, such as the reports. */
export const onPaymentBooked = (listener: () => void): void => void listeners.add(listener);

export function notifyPaymentBooked(): void {
  for (const listener of listeners) listener();
}
