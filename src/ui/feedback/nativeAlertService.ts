import type { AlertLevel, AlertService } from '@/core/ports/alertService';
import { askChoice } from './askChoice';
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
    const choice = { text: confirmText || 'Tamam', answer: true, isDanger: options?.isDanger };
    const question = {
      title: title || 'Onay',
      message,
      choices: [choice],
      cancelText: cancelText || 'İptal',
    };
    return (await askChoice(question)) ?? false;
  },
};
