import type { AutomaticOperation } from '@/data/branches/branchSettingsTypes';
import {
  DEFAULT_TIME_ZONE,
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

/** Returns the message for the first time that is incomplete or does not exist. */
export function findWrongTime({ generalSettings, automaticOperations }: SettingsRequest): string | null {
  const times = [
    { name: 'Gün başlangıç', time: generalSettings.openingTime },
    { name: 'Gün bitiş', time: generalSettings.closingTime },
    ...automaticOperations.map(({ type, startTime, endTime }) =>
      type === 'AutomaticStartDay'
        ? { name: 'Otomatik gün başı', time: startTime }
        : { name: 'Otomatik gün sonu', time: endTime },
    ),
  ];
  const wrong = times.find(({ time }) => !isTime(time));
  return wrong ? `${wrong.name} saati 08:30 gibi yazılmalıdır` : null;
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
