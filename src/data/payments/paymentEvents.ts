import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { callbackList } from '@/core/utils/callbackList';

const booked = callbackList();

/** For higher layers whose data a payment or a cash desk booking makes stale, such as the reports. */
export const onPaymentBooked = booked.add;
export const notifyPaymentBooked = booked.run;

/** Notifies once the write has ended, unless it certainly booked nothing. */
export async function notifyWhenBooked<Data>(write: Promise<HttpResult<Data>>): Promise<HttpResult<Data>> {
  const result = await write;
  if (result.success || isOutcomeUnknown(result)) notifyPaymentBooked();
  return result;
}
