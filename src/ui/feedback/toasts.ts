import { create } from 'zustand';
import type { AlertLevel } from '@/core/ports/alertService';

export type ToastType = AlertLevel;

export interface ToastRequest {
  type: ToastType;
  text1?: string;
  text2: string;
  visibilityTime: number;
}

interface ToastState {
  toasts: ToastRequest[];
  /** One per open window; the last one shows the toasts. */
  hosts: object[];
}

export const useToasts = create<ToastState>(() => ({ toasts: [], hosts: [] }));

/** Keeps a burst of failures from covering a small screen. */
const MAX_ERRORS = 3;

/** A new toast replaces the visible one, unless that is an error: it then appears below it. */
export function showToast(request: ToastRequest): void {
  const toast = { ...request };
  useToasts.setState(({ toasts }) => {
    const errors = toasts.filter((shown) => shown.type === 'error' && toastKey(shown) !== toastKey(toast));
    const room = toast.type === 'error' ? MAX_ERRORS - 1 : MAX_ERRORS;
    return { toasts: [...errors.slice(-room), toast] };
  });
  setTimeout(() => hideToast(toast), toast.visibilityTime);
}

const hideToast = (toast: ToastRequest) =>
  useToasts.setState((state) =>
    state.toasts.includes(toast) ? { toasts: state.toasts.filter((shown) => shown !== toast) } : state,
  );

export const toastKey = ({ type, text1, text2 }: ToastRequest) => `${type}|${text1}|${text2}`;

/** Returns a function that removes the host. */
export function addToastHost(host: object): () => void {
  useToasts.setState(({ hosts }) => ({ hosts: [...hosts, host] }));
  return () => useToasts.setState(({ hosts }) => ({ hosts: hosts.filter((other) => other !== host) }));
}
