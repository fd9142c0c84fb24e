import { isRecord } from '@/core/utils/json';
import type { Problems } from '@/features/settings/shared/formFields';

/** The members that the settings of all three platforms have. */
export interface PlatformSettings {
  isEnable: boolean;
  automaticallyAcceptOrder: boolean;
  isLogEnable: boolean;
  checkOrderTimeInSeconds: number;
  departmentId: string;
}

export const ADVANCED_TAB = 1;
export const RESTAURANT_TAB = 2;

/** The whole number that the text begins with; the fallback if there is none or it is 0. */
export const wholeNumberOr = (fallback: number, text: string) => Number.parseInt(text, 10) || fallback;

export function entriesOr<Entry>(stored: unknown, newEntry: Entry): Entry[] {
  const entries = Array.isArray(stored) ? stored.filter(isRecord) : [];
  return entries.length > 0 ? (entries as Entry[]) : [newEntry];
}

export const withEntryChanged = <Entry>(entries: Entry[], position: number, change: Partial<Entry>) =>
  entries.map((entry, at) => (at === position ? { ...entry, ...change } : entry));

/** The save check of Getir and Trendyol. `restaurants` names the member with the restaurants. */
export function findPlatformProblems<Settings, Restaurants extends keyof Settings>(
  settings: Settings,
  required: (keyof Settings)[],
  restaurants: Restaurants,
  isComplete: (restaurant: EntryOf<Settings[Restaurants]>) => unknown,
): Problems<Settings> {
  const entries = settings[restaurants] as EntryOf<Settings[Restaurants]>[];
  const position = entries.findIndex((entry) => !isComplete(entry));
  const problems = [
    ...required.map((field) => [field, !settings[field] && 'Lütfen tüm zorunlu alanları doldurunuz.']),
    [restaurants, entries.length === 0 && 'En az bir restoran eklemelisiniz.'],
    ...(position < 0 ? [] : [[restaurants, `Restoran ${position + 1} için gerekli alanları doldurunuz.`]]),
  ];
  return Object.fromEntries(problems);
}

type EntryOf<List> = List extends (infer Entry)[] ? Entry : never;
