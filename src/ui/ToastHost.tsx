import { useEffect } from 'react';
import Toast from 'react-native-toast-message';
import { toastConfig } from './toastConfig';
import { carryToastOver } from './toasts';

/** Every window has its own; the one mounted last shows the toasts. */
export function ToastHost() {
  useEffect(() => carryToastOver, []);
  return <Toast config={toastConfig} topOffset={50} />;
}
