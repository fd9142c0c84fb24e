import { toTillRecord } from './device';

// In a browser the payment terminal is a setting of each till. A new till starts with the stand-in, so that card payments
// work at once.
const { key, value } = toTillRecord();
if (typeof localStorage !== 'undefined' && !localStorage.getItem(key)) localStorage.setItem(key, value);
