/** The application modules that a terminal can run. */
export const ModuleType = {
  POS: 'pos',
  CustomerScreen: 'customer-screen',
  KitchenScreen: 'kitchen-screen',
  OrderScreen: 'order-display-screen',
} as const;
export type ModuleType = (typeof ModuleType)[keyof typeof ModuleType];
