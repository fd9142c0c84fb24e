/*
 * Shows the open tickets that stand in the way of ending the day and sends the pressed one to the
 * sale screen. A one-time focus listener then decides through the store whether the list appears
 * again.
 */
import { useNavigation } from '@react-navigation/native';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { END_OF_DAY_VARIANT } from '@/features/ticket/openTickets/drawerVariants';
import { OpenTicketsDrawer } from '@/features/ticket/openTickets/OpenTicketsDrawer';
import { toSaleRouteParams } from '@/features/ticket/openTickets/saleRouteParams';
import { useUiStore } from '@/ui/store/uiStore';

export function OpenTicketsSidebar({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const navigation = useNavigation();
  if (!visible) return null;
  return (
    <OpenTicketsDrawer
      variant={END_OF_DAY_VARIANT}
      onOpenTicket={(row, ticket) => {
        // Counted at the press: 2 tickets leave one to pay, so the list returns; 1 leaves none.
        const hasMore = useUiStore.getState().otsOpenTickets.length > 1;
        navigation.navigate('SaleScreen', {
          ...toSaleRouteParams(row),
          ticket,
          returnsTo: 'EndOfDayScreen',
        });
        // The payment leads back here, and the next ticket follows.
        const stop = navigation.addListener('focus', () => {
          // Removed at the first focus, or later visits would set the flag again.
          stop();
          useCaseEndOfDayStore.getState().setEodShowOpenTicketsSidebar(hasMore);
        });
      }}
      onClose={onClose}
    />
  );
}
