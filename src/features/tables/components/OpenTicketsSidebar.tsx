/*
 * Mounts the drawer of open tickets only while isOpen is true. Choosing a ticket there navigates
 * to the sale screen with parameters built from its row, without calling onClose here.
 */
import { useNavigation } from '@react-navigation/native';
import { TABLE_LIST_VARIANT } from '@/features/ticket/openTickets/drawerVariants';
import { OpenTicketsDrawer } from '@/features/ticket/openTickets/OpenTicketsDrawer';
import { toSaleRouteParams } from '@/features/ticket/openTickets/saleRouteParams';

export function OpenTicketsSidebar({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const navigation = useNavigation();
  if (!isOpen) return null;
  return (
    <OpenTicketsDrawer
      variant={TABLE_LIST_VARIANT}
      onOpenTicket={(row) => navigation.navigate('SaleScreen', toSaleRouteParams(row))}
      onClose={onClose}
    />
  );
}
