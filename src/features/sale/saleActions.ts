import { createContext, useContext } from 'react';
import type { useSaleOperations } from './wiring/useSaleOperations';

export type SaleActions = ReturnType<typeof useSaleOperations>;

export const SaleActionsContext = createContext<SaleActions | null>(null);

/**
 * The operations of the sale screen. The record and its members never change and read the stores when called,
 * so do not call one while rendering: use a hook from `saleSelectors.ts`.
 */
export function useSaleActions(): SaleActions {
  const actions = useContext(SaleActionsContext);
  if (!actions) throw new Error('useSaleActions needs the sale screen');
  return actions;
}
