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
const MAX_PROBLEMS = 3;

const isProblem = ({ type }: ToastRequest) => type === 'error' || type === 'warning';

/** A new toast replaces the visible one, unless that is an error or a warning: it then appears below it. */
export function showToast(request: ToastRequest): void {
  const toast = { ...request };
  useToasts.setState(({ toasts }) => {
    const problems = toasts.filter((shown) => isProblem(shown) && toastKey(shown) !== toastKey(toast));
    const room = isProblem(toast) ? MAX_PROBLEMS - 1 : MAX_PROBLEMS;
    return { toasts: [...problems.slice(-room), toast] };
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
