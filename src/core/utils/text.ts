/** Searches compare texts folded on both sides, so that "iskender" finds "İskender" and "ISPANAK" finds "Ispanak". */
export const foldForSearch = (text: string | null | undefined): string =>
  (text ?? '').toLowerCase().replaceAll('\u0307', '').replaceAll('ı', 'i');

export const capitalize = (text: string): string =>
  text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

export const slugify = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[^\w\s-]/g, '')
    .replace(/\s+/g, '-')
    .replace(/-{2,}/g, '-');

export const truncate = (text: string, maxLength: number): string =>
  text.length <= maxLength ? text : `${text.slice(0, maxLength)}...`;

/** Short and neither unique nor unpredictable: for keys on the screen, never for records. */
export const randomId = (): string => Math.random().toString(36).slice(2, 15);

export const EMPTY_GUID = '00000000-0000-0000-0000-000000000000';

/** A random version 4 UUID. */
export const newGuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16);
  });

export const isValidEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

export const isValidPhone = (text: string): boolean => /^\d{10,11}$/.test(text.replace(/\D/g, ''));
