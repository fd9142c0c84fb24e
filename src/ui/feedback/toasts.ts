import { create } from 'zustand';
import type { AlertLevel } from '@/core/ports/alertService';

export type ToastType = AlertLevel;

export interface ToastRequest {
  type: ToastType;
  text1?: string;
  text2: string;
  visibilityTime: number;
}

/** One toast at a time. `hosts` are the windows that can show it; the one opened last does. */
export const useToasts = create<{ toast: ToastRequest | null; hosts: object[] }>(() => ({
  toast: null,
  hosts: [],
}));

let hiding: ReturnType<typeof setTimeout> | undefined;

export function showToast(toast: ToastRequest): void {
  clearTimeout(hiding);
  hiding = setTimeout(hideToast, toast.visibilityTime);
  useToasts.setState({ toast });
}

export const hideToast = () => useToasts.setState({ toast: null });

/** Answers how to leave again. */
export function addToastHost(host: object): () => void {
  useToasts.setState(({ hosts }) => ({ hosts: [...hosts, host] }));
  return () => useToasts.setState(({ hosts }) => ({ hosts: hosts.filter((other) => other !== host) }));
}
