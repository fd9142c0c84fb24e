import { callbackList } from '@/core/utils/callbackList';

const booked = callbackList();

/** For higher layers whose data a payment makes stale, such as the reports. */
export const onPaymentBooked = booked.add;
export const notifyPaymentBooked = booked.run;
