/**
 * Builds the option lists of the tag group settings and the tables that translate between their
 * numbers and the server's names. Labels and server names are linked by position alone: `numbered`
 * and `enumMaps` both count from 1, so the third label, 'Hizmet Bedeli', and the third name,
 * 'ServiceFree', meet at 3. Inserting or reordering an entry in one list without the other would
 * attach labels to the wrong names.
 */
interface Option {
  name: string;
  value: number;
}

interface Property {
  name: string;
  /**
   * Unique across both property lists: the first uses 1 to 4 and the second goes on with 5 to 7.
   */
  key: number;
  selected: boolean;
}

const numbered = (...names: string[]): readonly Option[] =>
  names.map((name, at) => ({ name, value: at + 1 }));

export const tagGroupType = numbered('Kişi', 'Kurye', 'Hizmet Bedeli', 'İndirim', 'Diğer');
export const tagGroupNumeratorType = numbered('Sayı');
export const tagGroupAction = numbered('Yenile', 'Adisyonu Kapat', 'Ödeme Al', 'Kuryeyi Güncelle');
export const serviceFreeTypeOptions = numbered('Oran', 'Tutar');

/** `posActive`, `terminalActive`, `forceValue` and `excludeInReports`. */
export const tagGroupProperties1: readonly Property[] = [
  { name: 'POS Üzerinde Kullanılabilir', key: 1, selected: false },
  { name: 'El Terminali Üzerinde Kullanılabilir', key: 2, selected: false },
  { name: 'Zorunlu Seçim', key: 3, selected: false },
  { name: 'Raporda Gösterilmesin', key: 4, selected: false },
];

/** `useWithPermission`, `freeTagging` and `saveFreeTags`. */
export const tagGroupProperties2: readonly Property[] = [
  { name: 'Yetkiyle Kullanılsın', key: 5, selected: false },
  { name: 'Serbest Etiketleme', key: 6, selected: false },
  { name: 'Serbest Etiketleri Kaydet', key: 7, selected: false },
];

/** Maps the dialogs' numbers, which start at 1, to the server's names and back. */
function enumMaps<const Name extends string>(...names: Name[]) {
  // A number outside the list gives undefined at run time, although the type promises a `Name`.
  const toName: Readonly<Record<number, Name>> = Object.fromEntries(names.map((name, at) => [at + 1, name]));
  const toValue: Readonly<Record<string, number>> = Object.fromEntries(
    names.map((name, at) => [name, at + 1]),
  );
  // `as const` keeps this a pair, so each destructured map has its own type instead of a union of
  // both.
  return [toName, toValue] as const;
}

export const [typeValueToEnum, typeEnumToValue] = enumMaps(
  'Person',
  'Courier',
  'ServiceFree',
  'Discount',
  'Other',
);
export const [numeratorValueToEnum, numeratorEnumToValue] = enumMaps('Number', 'String');
export const [actionValueToEnum, actionEnumToValue] = enumMaps(
  'Refresh',
  'CloseTicket',
  'GetPayment',
  'UpdateWaiter',
);
// The server calls a rate "Round".
export const [serviceFreeValueToEnum, serviceFreeEnumToValue] = enumMaps('Round', 'Amount');

/**
 * 'Discount' becomes 4 and so 'İndirim'. A name the map does not know gives undefined, which
 * equals no option's value, and the label is empty.
 */
export const getTicketTagGroupTypeLabel = (typeName: string): string =>
  tagGroupType.find(({ value }) => value === typeEnumToValue[typeName])?.name ?? '';
