import type { AutomaticOperation } from '@/data/branches/branchSettingsTypes';
import {
  DEFAULT_TIME_ZONE,
  type RestaurantEmptyError,
  type RestaurantFields,
} from '@/features/settings/store/restaurant/restaurantFields';
import { formatTime } from '@/ui/clockTexts';
import { isTime } from '@/ui/controls/fields/clockTime';

type SettingsRequest = ReturnType<typeof toSettingsRequest>;

/** The whole record to save. General settings that the page does not edit go back unchanged. */
export function toSettingsRequest(form: RestaurantFields) {
  const general = form.restSettGeneralSettings;
  const { restSettAutomaticStartDay: start, restSettAutomaticEndDay: end } = form;
  return {
    generalSettings: {
      ...general,
      openingTime: toShortTime(general.openingTime ?? ''),
      closingTime: toShortTime(general.closingTime ?? ''),
      notificationSound: JSON.stringify(form.restSettSoundList),
      tableColorChangingTime: general.tableColorChangingTime || 1,
    },
    usedPaymentTypes: form.restSettUsedPaymentTypes.filter(isRealEntry),
    usedCurrencies: form.restSettUsedCurrencies.filter(isRealEntry),
    usedVats: form.restSettUsedVats.filter(isRealEntry),
    automaticReport: form.restSettAutomaticReport,
    automaticOperations: [
      toOperation({ ...start, type: 'AutomaticStartDay', endTime: '' }),
      toOperation({ ...end, type: 'AutomaticEndDay', startTime: '' }),
    ].filter(({ isActive }) => isActive),
  };
}

/** The times that are incomplete or do not exist. `field` is the key of the page's flag. */
export function findWrongTimes({ generalSettings, automaticOperations }: SettingsRequest) {
  const times: { field: keyof RestaurantEmptyError; name: string; time: string }[] = [
    { field: 'dayStart', name: 'Gün başlangıç', time: generalSettings.openingTime },
    { field: 'dayFinish', name: 'Gün bitiş', time: generalSettings.closingTime },
    ...automaticOperations.map(({ type, startTime, endTime }) =>
      type === 'AutomaticStartDay'
        ? { field: 'automaticStart' as const, name: 'Otomatik gün başı', time: startTime }
        : { field: 'automaticEnd' as const, name: 'Otomatik gün sonu', time: endTime },
    ),
  ];
  return times
    .filter(({ time }) => !isTime(time))
    .map(({ field, name }) => ({ field, message: `${name} saati 08:30 gibi yazılmalıdır` }));
}

/** Returns the message for the first empty list; a branch cannot sell without one of each. */
export function findEmptyList(request: SettingsRequest): string | null {
  if (request.usedPaymentTypes.length === 0) return 'En az bir ödeme türü seçilmelidir';
  if (request.usedCurrencies.length === 0) return 'En az bir para birimi seçilmelidir';
  if (request.usedVats.length === 0) return 'En az bir KDV birimi seçilmelidir';
  return null;
}

/** Some stored lists hold a placeholder entry named "string". */
const isRealEntry = ({ name }: { name: string }) => name !== 'string';

function toOperation({ type, isActive, startTime, endTime, timeZoneId }: AutomaticOperation) {
  return { type, isActive, startTime, endTime, timeZoneId: timeZoneId || DEFAULT_TIME_ZONE };
}

/** The server may hold a date and time, or a time with seconds, in place of "08:00". */
function toShortTime(time: string | number | Date): string {
  if (typeof time === 'string' && time.length <= 5) return time;
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? String(time).slice(0, 5) : formatTime(date);
}
