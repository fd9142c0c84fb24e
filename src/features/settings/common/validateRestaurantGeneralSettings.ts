import type { GeneralSettings } from '@/core/types/branchSettings';

/** Returns the first missing mandatory field. `field` is the key of the page's empty-field flag. */
export function validateRestaurantGeneralSettings(settings: GeneralSettings) {
  if (!settings.restaurantName?.trim()) return problem('restaurantName', 'Restaurant adı boş bırakılamaz');
  if (!settings.openingTime) return problem('dayStart', 'Gün başlangıç saati zorunludur');
  if (!settings.closingTime) return problem('dayFinish', 'Gün bitiş saati zorunludur');
  if (!settings.socketAddress?.trim()) return problem('socketAddress', 'Soket adresi zorunludur');
  if (isAbsent(settings.initialTicketNumber))
    return problem('initialTicketNumber', 'İlk adisyon numarası zorunludur');
  if (isAbsent(settings.initialDailyTicketNumber)) {
    return problem('initialDailyTicketNumber', 'İlk günlük adisyon numarası zorunludur');
  }
  return null;
}

const problem = <const Field extends string>(field: Field, message: string) => ({ field, message });

const isAbsent = (value: unknown) => value === undefined || value === null;
