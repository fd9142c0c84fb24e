import { useNavigation } from '@react-navigation/native';
import { END_OF_DAY_VARIANT } from '@/features/ticket/openTickets/drawerVariants';
import { OpenTicketsDrawer } from '@/features/ticket/openTickets/OpenTicketsDrawer';
import { toSaleRouteParams } from '@/features/ticket/openTickets/saleRouteParams';

export function OpenTicketsSidebar({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const navigation = useNavigation();
  if (!visible) return null;
  return (
    <OpenTicketsDrawer
      variant={END_OF_DAY_VARIANT}
      onOpenTicket={(row, ticket) =>
        navigation.navigate('SaleScreen', {
          ...toSaleRouteParams(row),
          ticket,
          returnsTo: 'EndOfDayScreen',
        })
      }
      onClose={onClose}
    />
  );
}
