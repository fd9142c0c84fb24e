import { getAlertService } from '@/core/ports/alertService';
import { askChoice, type Question } from '@/ui/feedback/askChoice';
import { runWithToast, type ToastTexts } from './runWithToast';

interface CardAction {
  text: string;
  run: () => unknown;
  isDanger?: boolean;
}

/** The chosen action runs after the sheet has closed. */
export async function showActionSheet(question: Omit<Question<unknown>, 'choices'>, actions: CardAction[]) {
  const choices = actions.map(({ text, run, isDanger }) => ({ text, answer: run, isDanger }));
  const run = await askChoice({ ...question, choices });
  await run?.();
}

/** The action sheet of a card. */
export function showCardActions(
  title: string,
  actions: CardAction[],
  message = 'Ne yapmak istiyorsunuz?',
  cancelText?: string,
): Promise<void> {
  return showActionSheet({ title, message, cancelText }, actions);
}

export const editAction = (run: CardAction['run']): CardAction => ({ text: 'Düzenle', run });
export const deleteAction = (run: CardAction['run']): CardAction => ({ text: 'Sil', run, isDanger: true });

interface DeleteTexts extends ToastTexts {
  title: string;
  question: string;
  /** Defaults to "Tamam". */
  confirmText?: string;
  cancelText?: string;
}

/** Asks, deletes and shows the outcome. Resolves to true if the record was deleted. */
export async function confirmAndDelete(remove: () => Promise<unknown>, texts: DeleteTexts): Promise<boolean> {
  const { question, title, confirmText, cancelText } = texts;
  const isConfirmed = await getAlertService().confirm(question, title, confirmText, cancelText, {
    isDanger: true,
  });
  return isConfirmed && (await runWithToast(remove, texts)) === true;
}
