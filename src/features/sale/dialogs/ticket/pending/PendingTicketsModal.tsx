import { FlashList } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { openTicketService } from '@/data/tickets/openTicketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { textOf } from '@/features/ticket/report';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { Button } from '@/ui/controls/Button';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { useIsMounted } from '../../../wiring/useIsMounted';
import { whileOpen } from '../../whileOpen';
import { PlaceholderRows } from '../PlaceholderRows';
import { PendingTicketRow } from './PendingTicketRow';

interface PendingTicketsModalProps {
  departmentId?: string;
  /** Resolves to false if the ticket was not opened; the dialog then stays. */
  onSelectTicket: (ticket: Ticket) => Promise<boolean>;
  updatePendingTicketsCount?: () => unknown;
  onClose: () => void;
}

function PendingTicketsModalInner(props: PendingTicketsModalProps) {
  const { isTablet } = useDeviceType();
  const tickets = usePendingTickets(props.departmentId);
  const recall = useRecall(props);
  return (
    <BottomSheet
      title="Askıda Adisyonlar"
      icon="Clock"
      heightRatio={isTablet ? 0.7 : 0.75}
      scrolls={false}
      headerExtra={tickets?.length ? <Badge tone="accent" text={tickets.length} /> : null}
      footer={<Button kind="secondary" text="Kapat" onPress={props.onClose} style={ns.flex1} />}
      onClose={props.onClose}
    >
      {!tickets && <PlaceholderRows count={4} lines={3} showCircle={false} />}
      {tickets?.length === 0 && <EmptyState title="Askıda adisyon bulunmuyor" />}
      {tickets?.length ? (
        <FlashList
          data={tickets}
          contentContainerStyle={styles.list}
          keyExtractor={({ id }, index) => id ?? String(index)}
          renderItem={({ item }) => <PendingTicketRow ticket={item} onPress={() => recall(item.id)} />}
        />
      ) : null}
    </BottomSheet>
  );
}

/** Lists a takeaway department's held tickets and recalls one. */
export const PendingTicketsModal = whileOpen(PendingTicketsModalInner);

/** Undefined while the list is loading. */
function usePendingTickets(departmentId?: string): Ticket[] | undefined {
  const [tickets, setTickets] = useState<Ticket[]>();
  useEffect(() => {
    if (!departmentId) return setTickets([]);
    let isCurrent = true;
    setTickets(undefined);
    void openTicketService
      .getPendingTickets(departmentId)
      .catch((error) => {
        getAlertService().error(textOf(error) || 'Askıda adisyonlar yüklenirken bir hata oluştu.');
        return [];
      })
      .then((held) => isCurrent && setTickets(held));
    return () => {
      isCurrent = false;
    };
  }, [departmentId]);
  return tickets;
}

function useRecall({ onSelectTicket, updatePendingTicketsCount, onClose }: PendingTicketsModalProps) {
  const isMounted = useIsMounted();
  const isRunning = useRef(false);

  async function recall(ticketId: string): Promise<void> {
    const opened = await openTicket({ ticketId });
    // Closing the dialog cancels the choice: the next order may have been started by now.
    if (!isMounted()) return;
    if (opened.status !== 'opened') return getAlertService().error('Adisyon yüklenirken hata oluştu.');
    if (!(await onSelectTicket(opened.ticket))) return;
    onClose();
    updatePendingTicketsCount?.();
    getAlertService().success('Adisyon yüklendi.');
  }

  return async (ticketId?: string): Promise<void> => {
    if (!ticketId) return getAlertService().warning('Adisyon ID bulunamadı.');
    if (isRunning.current) return;
    isRunning.current = true;
    await recall(ticketId).catch((error) =>
      getAlertService().error(textOf(error) || 'Adisyon yüklenirken bir hata oluştu.'),
    );
    isRunning.current = false;
  };
}

const styles = StyleSheet.create({ list: { paddingHorizontal: 20, paddingVertical: 12 } });
