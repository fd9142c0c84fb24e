/*
 * Mounts the open-tickets drawer in its sale variant only while `isOpen` is true, and passes on
 * just the ticket from the drawer's open callback, dropping the first argument.
 */
import type { Ticket } from '@/data/tickets/ticketTypes';
import { SALE_VARIANT } from '@/features/ticket/openTickets/drawerVariants';
import { OpenTicketsDrawer } from '@/features/ticket/openTickets/OpenTicketsDrawer';

interface OpenTicketsSidebarProps {
  isOpen: boolean;
  onSelectTicket: (ticket: Ticket) => unknown;
  onClose: () => void;
}

export const OpenTicketsSidebar = ({ isOpen, onSelectTicket, onClose }: OpenTicketsSidebarProps) =>
  isOpen ? (
    <OpenTicketsDrawer
      variant={SALE_VARIANT}
      onOpenTicket={(_, ticket) => onSelectTicket(ticket)}
      onClose={onClose}
    />
  ) : null;
