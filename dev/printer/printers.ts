/** The stand-in restaurant's printers. The stand-in cloud lists them, the stand-in printer listens on their ports. */
export const PRINTERS = [
  { id: 'mutfak', name: 'Mutfak', port: 9101, hasCashDrawer: false },
  { id: 'bar', name: 'Bar', port: 9102, hasCashDrawer: false },
  { id: 'kasa', name: 'Kasa', port: 9103, hasCashDrawer: true },
] as const;

/** The address at which the till looks for the local print service. */
export const PRINT_SOCKET = { port: 5001, path: '/print' };
