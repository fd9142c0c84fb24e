/*
 * Implements the alert port on top of the toasts and the question queue. The four levels and
 * `toast` only show something and return at once, whereas `confirm` waits for the user's answer.
 */
import type { AlertLevel, AlertService } from '@/core/ports/alertService';
import { askChoice } from './askChoice';
import { showToast } from './toasts';

const TOASTS: Record<AlertLevel, { title: string; visibilityTime: number }> = {
  success: { title: 'Başarılı', visibilityTime: 2000 },
  error: { title: 'Hata', visibilityTime: 4000 },
  warning: { title: 'Uyarı', visibilityTime: 3000 },
  info: { title: 'Bilgi', visibilityTime: 2000 },
};

/** In milliseconds for each character: a failed slip with its dishes takes longer to read than a word. */
const READING_TIME = 75;

/**
 * The longer of the level's minimum and the reading time wins: an error of 80 characters stays for
 * 6000 ms instead of 4000. The title does not count.
 */
const show = (type: AlertLevel, text2: string, text1?: string) => {
  const visibilityTime = Math.max(TOASTS[type].visibilityTime, text2.length * READING_TIME);
  showToast({ type, text1, text2, visibilityTime });
};

const showTitled = (type: AlertLevel) => (text: string, title?: string) =>
  show(type, text, title || TOASTS[type].title);

export const nativeAlertService: AlertService = {
  success: showTitled('success'),
  error: showTitled('error'),
  warning: showTitled('warning'),
  info: showTitled('info'),
  // Leaves out the title, so the toast shows its text alone.
  toast: (text, type) => show(type, text),

  async confirm(message, title, confirmText, cancelText, options) {
    const choice = { text: confirmText || 'Tamam', answer: true, isDanger: options?.isDanger };
    const question = {
      title: title || 'Onay',
      message,
      choices: [choice],
      cancelText: cancelText || 'İptal',
      isUnexpected: options?.isUnexpected,
    };
    // Undefined means cancelled, or that the same question was already open. Neither may count as
    // consent.
    return (await askChoice(question)) ?? false;
  },
};
