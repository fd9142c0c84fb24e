import Toast from 'react-native-toast-message';
import type { AlertLevel } from '../core/ports/alertService';

interface ToastRequest {
  type: AlertLevel;
  text1?: string;
  text2: string;
  visibilityTime: number;
}

let shown: { toast: ToastRequest; endsAt: number } | null = null;

/** Shows a toast in the window on top. */
export function showToast(toast: ToastRequest): void {
  const entry = { toast, endsAt: Date.now() + toast.visibilityTime };
  shown = entry;
  Toast.show({
    ...toast,
    position: 'top',
    onHide: () => {
      if (shown === entry) shown = null;
    },
  });
}

/** A dialog that says "saved" and closes takes its toasts with it: the window below shows the rest of the time. */
export function carryToastOver(): void {
  const visibilityTime = shown ? shown.endsAt - Date.now() : 0;
  if (shown && visibilityTime > 0) showToast({ ...shown.toast, visibilityTime });
}
