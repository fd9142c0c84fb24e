import { twoDigits } from '@/core/utils/dates';

export const MONTHS = [
  'Ocak',
  'Şubat',
  'Mart',
  'Nisan',
  'Mayıs',
  'Haziran',
  'Temmuz',
  'Ağustos',
  'Eylül',
  'Ekim',
  'Kasım',
  'Aralık',
];
export const WEEKDAYS = ['Pazar', 'Pazartesi', 'Salı', 'Çarşamba', 'Perşembe', 'Cuma', 'Cumartesi'];

/** The date as the big clocks show it: "05 Ocak Pazartesi". */
export const formatDate = (date: Date) =>
  `${twoDigits(date.getDate())} ${MONTHS[date.getMonth()]} ${WEEKDAYS[date.getDay()]}`;

/** The time as the big clocks show it: "21:05". */
export const formatTime = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;

/** "07 Mart 2025". */
export const formatLongDate = (date: Date) =>
  `${twoDigits(date.getDate())} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
