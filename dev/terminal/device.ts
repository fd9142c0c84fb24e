/** The terminal of `npm run terminal`, as the branch's settings list it. */
export const STAND_IN_DEVICE = {
  IsEnabled: true,
  IsWebEnable: true,
  IpAddress: 'http://127.0.0.1:4567',
  SerialNumber: 'PAV0001',
  DeviceId: 'pavo_1',
  PackageName: 'com.example.pay',
  CardReadTimeout: 30,
};

/** The browser's record of the till's terminal. Stored values are JSON-encoded twice. */
export const toTillRecord = (device = STAND_IN_DEVICE) => ({
  key: 'zuvori-pavo',
  value: JSON.stringify(JSON.stringify({ state: { pavoInfo: device }, version: 0 })),
});
