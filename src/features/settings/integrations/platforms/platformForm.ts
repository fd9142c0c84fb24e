import { isRecord } from '@/core/utils/json';

/** The members that the settings of all three platforms have. */
export interface PlatformSettings {
  isEnable: boolean;
  automaticallyAcceptOrder: boolean;
  isLogEnable: boolean;
  checkOrderTimeInSeconds: number;
  departmentId: string;
}

export const ADVANCED_TAB = 1;
const RESTAURANT_TAB = 2;

export interface FormProblem {
  text: string;
  /** The tab that holds the field. */
  tab: number;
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
    return { text: 'Lütfen tüm zorunlu alanları doldurunuz.', tab: ADVANCED_TAB, marksFields: true };
  if (!restaurants?.length)
    return { text: 'En az bir restoran eklemelisiniz.', tab: RESTAURANT_TAB, marksFields: false };
  const position = restaurants.findIndex((restaurant) => !isComplete(restaurant));
  if (position < 0) return null;
  return {
    text: `Restoran ${position + 1} için gerekli alanları doldurunuz.`,
    tab: RESTAURANT_TAB,
    marksFields: true,
  };
}
