/** The built-in notification sounds, identified by `url`. The first is the fallback. */
export const sounds: readonly { name: string; url: string }[] = [1, 2, 3, 4, 5, 6].map((number) => ({
  name: `Ses ${number}`,
  url: `/assets/sounds/notification_${number}.wav`,
}));

/**
 * Each value is an IANA zone name, repeated in brackets in its label, so the two must be changed
 * together. A name is better kept than a fixed offset because the offset can depend on the date:
 * London, Berlin, Paris, New York, Los Angeles and Sydney have summer time, while Istanbul, Dubai
 * and Tokyo keep one offset all year.
 */
export const timeZones: readonly { label: string; value: string }[] = [
  { label: 'Türkiye (Europe/Istanbul)', value: 'Europe/Istanbul' },
  { label: 'İngiltere (Europe/London)', value: 'Europe/London' },
  { label: 'Almanya (Europe/Berlin)', value: 'Europe/Berlin' },
  { label: 'Fransa (Europe/Paris)', value: 'Europe/Paris' },
  { label: 'ABD Doğu (America/New_York)', value: 'America/New_York' },
  { label: 'ABD Batı (America/Los_Angeles)', value: 'America/Los_Angeles' },
  { label: 'Dubai (Asia/Dubai)', value: 'Asia/Dubai' },
  { label: 'Japonya (Asia/Tokyo)', value: 'Asia/Tokyo' },
  { label: 'Avustralya (Australia/Sydney)', value: 'Australia/Sydney' },
];

/** The palette for tables and products. */
export const tableColors: readonly string[] = [
  '#e74c3c',
  '#ee403c',
  '#c0392b',
  '#e67e22',
  '#d35400',
  '#f39c12',
  '#2ecc71',
  '#27ae60',
  '#16a085',
  '#1abc9c',
  '#3498db',
  '#2980b9',
  '#34495e',
  '#2c3e50',
  '#9b59b6',
  '#8e44ad',
  '#7f8c8d',
  '#6c5ce7',
  '#5f27cd',
  '#00b894',
  '#00a085',
  '#0984e3',
  '#a29bfe',
];
