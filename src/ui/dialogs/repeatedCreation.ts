import { useRef } from 'react';
import { getAlertService } from '@/core/ports/alertService';

/** Shown with the failure of a write that may have been carried out. */
export const MAY_BE_DONE = 'İşlem tamamlanmış olabilir. Tekrar denemeden önce listeyi kontrol edin.';

/** Asks before a creation is repeated that may have been carried out. */
export const confirmRepeatedCreation = () =>
  getAlertService().confirm(
    'Önceki kayıt tamamlanmış olabilir. Listede görünüyorsa tekrar kaydetmek onu ikinci kez ekler.',
    'Tekrar kaydedilsin mi?',
    'Tekrar Kaydet',
    'Vazgeç',
  );

/** Wraps the save of a dialog that adds a record. It resolves to null if the record may have been added. */
export function useCreation(onSave: () => unknown): () => unknown {
  const mayExist = useRef(false);
  const send = () => {
    const saving = onSave();
    if (!(saving instanceof Promise)) return saving;
    return saving.then((result) => {
      mayExist.current ||= result === null;
      return result;
    });
  };
  return () =>
    mayExist.current ? confirmRepeatedCreation().then((isConfirmed) => isConfirmed && send()) : send();
}
