import { toTillRecord } from './device';

// In a browser each till chooses its terminal. A new one starts with the stand-in, so that card payments work at once.
const { key, value } = toTillRecord();
if (typeof localStorage !== 'undefined' && !localStorage.getItem(key)) localStorage.setItem(key, value);
