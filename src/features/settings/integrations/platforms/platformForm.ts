import { isRecord } from '@/core/utils/json';

/** The members that the settings of all three platforms have. */
export interface PlatformSettings {
  isEnable: boolean;
  automaticallyAcceptOrder: boolean;
  isLogEnable: boolean;
  checkOrderTimeInSeconds: number;
  departmentId: string;
}

export interface FormProblem {
  text: string;
  /** Whether the empty required fields get the danger border. */
  marksFields: boolean;
}

/** The whole number that the text begins with; the fallback if there is none or it is 0. */
export const wholeNumberOr = (fallback: number, text: string) => Number.parseInt(text, 10) || fallback;

export function entriesOr<Entry>(stored: unknown, newEntry: Entry): Entry[] {
  const entries = Array.isArray(stored) ? stored.filter(isRecord) : [];
  return entries.length > 0 ? (entries as Entry[]) : [newEntry];
}

export const withEntryChanged = <Entry>(entries: Entry[], position: number, change: Partial<Entry>) =>
  entries.map((entry, at) => (at === position ? { ...entry, ...change } : entry));

/** The save check of Getir and Trendyol. */
export function findFormProblem<Entry>(
  requiredValues: unknown[],
  restaurants: Entry[] | undefined,
  isComplete: (restaurant: Entry) => unknown,
): FormProblem | null {
  if (!requiredValues.every(Boolean))
    return { text: 'Lütfen tüm zorunlu alanları doldurunuz.', marksFields: true };
  if (!restaurants?.length) return { text: 'En az bir restoran eklemelisiniz.', marksFields: false };
  const position = restaurants.findIndex((restaurant) => !isComplete(restaurant));
  if (position < 0) return null;
  return { text: `Restoran ${position + 1} için gerekli alanları doldurunuz.`, marksFields: true };
}
