/*
 * Supplies sample dialogs and messages, keyed by a label, for trying out the question components.
 * The samples vary what stresses a layout: long texts, a dangerous choice, a single choice and a
 * list of fourteen.
 */
import { getAlertService } from '@/core/ports/alertService';
import { askChoice } from '@/ui/feedback/askChoice';
import { showMessage } from '@/ui/feedback/showMessage';

/**
 * The text doubles as the answer: 'Yazdır' becomes `{ text: 'Yazdır', answer: 'Yazdır' }`.
 */
const choices = (texts: string[]) => texts.map((text) => ({ text, answer: text }));

/**
 * The values are functions so that importing the table opens nothing.
 */
export const QUESTIONS: Record<string, () => unknown> = {
  'yes or no': () => getAlertService().confirm('Adisyon iptal edilsin mi?'),
  'long texts': () =>
    getAlertService().confirm(
      'Gönderilmemiş 4 ürün var. Masadan ayrılırsanız bu ürünler mutfağa gitmez ve silinir.',
      'Kaydedilmemiş değişiklikler',
      'Ürünleri Sil ve Ayrıl',
      'Masada Kal',
      { isDanger: true },
    ),
  message: () => showMessage('Başarılı', 'Terminal başarıyla oluşturuldu.'),
  delete: () => askChoice({ title: 'Menüyü Sil', choices: [{ text: 'Sil', answer: true, isDanger: true }] }),
  'three choices': () =>
    askChoice({
      title: 'Adisyon 128',
      message: 'Masa 12, 1.250,00 ₺',
      choices: [
        ...choices(['Masayı Değiştir', 'Yazdır']),
        { text: 'İptal Et', answer: 'cancel', isDanger: true },
      ],
    }),
  'many choices': () =>
    askChoice({
      title: 'Yazıcı seçin',
      choices: choices(Array.from({ length: 14 }, (_, index) => `Yazıcı ${index + 1}`)),
    }),
};
