import { QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { type SaleActions, SaleActionsContext } from '@/features/sale/saleActions';
import { useSaleOperations } from '@/features/sale/wiring/useSaleOperations';

/**
 * Renders a panel or dialog of the sale screen with the real operations and without the start-up: fill the
 * stores first. `popTo` records where the screen navigates.
 */
export function renderSale(children: ReactNode) {
  const popTo = jest.fn();
  let actions!: SaleActions;
  function Sale() {
    actions = useSaleOperations({ popTo, replace: jest.fn() });
    return <SaleActionsContext value={actions}>{children}</SaleActionsContext>;
  }
  const view = render(
    <QueryClientProvider client={queryClient}>
      <Sale />
    </QueryClientProvider>,
  );
  return { ...view, actions, popTo };
}
