/*
 * Lists the held tickets of one department and opens the pressed one. `usePendingTickets` reads
 * the list and stores its length as the department's pending count. `useRecall` opens the ticket,
 * offers it to the caller and closes the dialog only if the caller accepts it. The department id
 * is the key of the inner component, so a change of department starts with a fresh list and drops
 * a recall that is still running.
 */
import { FlashList } from '@shopify/flash-list';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { readPendingTickets } from '@/data/tickets/openTicketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { Button } from '@/ui/controls/Button';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { showFailure } from '@/ui/feedback/showFailure';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { useIsMounted } from '@/ui/useIsMounted';
import { PlaceholderRows } from '../PlaceholderRows';
import { PendingTicketRow } from './PendingTicketRow';

interface PendingTicketsModalProps {
  /**
   * Without an id the list is empty and nothing is requested.
   */
  departmentId?: string;
  /** Resolves to false if the ticket was not opened; the dialog then stays. */
  onSelectTicket: (ticket: Ticket) => Promise<boolean>;
  /**
   * Called only after a ticket was accepted; its result is not awaited.
   */
  updatePendingTicketsCount?: () => unknown;
  onClose: () => void;
}

function PendingTicketsModalInner(props: PendingTicketsModalProps) {
  const { isTablet } = useDeviceType();
  const { tickets, hasFailed, load } = usePendingTickets(props.departmentId);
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
      {hasFailed && <ErrorState text="Askıda adisyonlar yüklenirken bir hata oluştu." onRetry={load} />}
      {!tickets && !hasFailed && <PlaceholderRows count={4} lines={3} showCircle={false} />}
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
export const PendingTicketsModal = whileOpen((props: PendingTicketsModalProps) => (
  <PendingTicketsModalInner key={props.departmentId} {...props} />
));

/** `tickets` is undefined while the list is loading and after a failure. */
function usePendingTickets(departmentId?: string) {
  // One object holds the list and the failure, so each write replaces both. The `{}` at the start
  // of a retry removes the error and brings back the placeholders.
  const [list, setList] = useState<{ tickets?: Ticket[]; hasFailed?: boolean }>({});
  const load = useCallback(async () => {
    if (!departmentId) return setList({ tickets: [] });
    setList({});
    // A rejected read becomes null and ends in the same error state as an answer without success.
    const result = await readPendingTickets(departmentId).catch(() => null);
    setList(result?.success ? { tickets: result.data } : { hasFailed: true });
    // Other tills hold and recall too, and the button must agree with the list.
    if (result?.success) useDepartmentStore.getState().deptSetPendingTicketsCount(result.data.length);
  }, [departmentId]);
  useEffect(() => void load(), [load]);
  return { ...list, load };
}

/** Only the last row pressed is opened. */
function useRecall({ onSelectTicket, updatePendingTicketsCount, onClose }: PendingTicketsModalProps) {
  const isMounted = useIsMounted();
  // The id of the row whose ticket is being opened. It is a ref so that a running recall sees a
  // later press at once: after A and then B are pressed, A's ticket arrives, finds B here and is
  // dropped.
  const wantedId = useRef<string>(undefined);

  async function recall(ticketId: string): Promise<void> {
    const opened = await openTicket({ ticketId });
    // Closing the dialog cancels the choice: the next order may have been started by now.
    if (!isMounted() || wantedId.current !== ticketId) return;
    if (opened.status !== 'opened') return getAlertService().error('Adisyon yüklenirken hata oluştu.');
    // A refusal leaves the dialog open. The id is then released, so the same row can be pressed
    // again.
    if (!(await onSelectTicket(opened.ticket))) return;
    onClose();
    updatePendingTicketsCount?.();
    getAlertService().success('Adisyon yüklendi.');
  }

  return async (ticketId?: string): Promise<void> => {
    if (!ticketId) return getAlertService().warning('Adisyon ID bulunamadı.');
    // A second tap on the same row must not open the ticket twice.
    if (wantedId.current === ticketId) return;
    wantedId.current = ticketId;
    await recall(ticketId).catch((error) => showFailure(error, 'Adisyon yüklenirken bir hata oluştu.'));
    // Releases only its own id. If A ends while B is still loading, clearing B's id would make
    // `recall` drop B's ticket.
    if (wantedId.current === ticketId) wantedId.current = undefined;
  };
}

const styles = StyleSheet.create({ list: { paddingHorizontal: 20, paddingVertical: 12 } });
