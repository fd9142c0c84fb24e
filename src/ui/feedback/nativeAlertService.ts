import { Platform } from 'react-native';
import type { AlertLevel, AlertService } from '@/core/ports/alertService';
import { askChoice } from './askChoice';
import { showAlert } from './showAlert';
import { showToast } from './toasts';

const TOASTS: Record<AlertLevel, { title: string; visibilityTime: number }> = {
  success: { title: 'Başarılı', visibilityTime: 2000 },
  error: { title: 'Hata', visibilityTime: 4000 },
  warning: { title: 'Uyarı', visibilityTime: 3000 },
  info: { title: 'Bilgi', visibilityTime: 2000 },
};

const showTitled = (type: AlertLevel) => (text: string, title?: string) =>
  showToast({
    type,
    text1: title || TOASTS[type].title,
    text2: text,
    visibilityTime: TOASTS[type].visibilityTime,
  });

export const nativeAlertService: AlertService = {
  success: showTitled('success'),
  error: showTitled('error'),
  warning: showTitled('warning'),
  info: showTitled('info'),
  toast: (text, type) => showToast({ type, text2: text, visibilityTime: TOASTS[type].visibilityTime }),

  async confirm(message, title, confirmText, cancelText, options) {
    const question = {
      title: title || 'Onay',
      message,
      confirmText: confirmText || 'Tamam',
      cancelText: cancelText || 'İptal',
      isDanger: options?.isDanger,
    };
    return Platform.OS === 'web' ? askInBrowser(question) : askOnDevice(question);
  },
};

interface YesNoQuestion {
  title: string;
  message: string;
  confirmText: string;
  cancelText: string;
  isDanger?: boolean;
}

const askOnDevice = ({ title, message, confirmText, cancelText }: YesNoQuestion) =>
  new Promise<boolean>((resolve) => {
    const buttons = [
      { text: cancelText, style: 'cancel' as const, onPress: () => resolve(false) },
      { text: confirmText, onPress: () => resolve(true) },
    ];
    showAlert(title, message, buttons, { cancelable: true, onDismiss: () => resolve(false) });
  });

/** The platform's alert shows nothing in a browser. */
const askInBrowser = async ({ confirmText, isDanger, ...question }: YesNoQuestion) =>
  (await askChoice({ ...question, choices: [{ text: confirmText, answer: true, isDanger }] })) ?? false;
