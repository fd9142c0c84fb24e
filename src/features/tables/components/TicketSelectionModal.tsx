/*
 * Shows a dialog with the open tickets of one table and a footer button for a new ticket. The
 * table and its tickets come from the store, while the parent decides whether the dialog is open
 * and what each choice does. Choosing a ticket or a new one does not close it here; that is left
 * to the callbacks.
 */
import { memo } from 'react';
import { FlatList } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import type { TicketChoiceRow } from '../tablePlanTypes';
import { useTableStore } from '../tableStore';
import { TicketChoiceItem } from './TicketChoiceItem';

interface TicketSelectionModalProps {
  isOpen: boolean;
  onClose: () => void;
  onSelectTicket: (ticket: TicketChoiceRow) => void;
  onCreateNewTicket: () => void;
}

/** Lets the user continue one of a table's tickets or start another. */
export const TicketSelectionModal = memo(function TicketSelectionModal({
  isOpen,
  onClose,
  onSelectTicket,
  onCreateNewTicket,
}: TicketSelectionModalProps) {
  const { isTablet } = useDeviceType();
  // Without a selected table the title is empty. One ticket gets a sentence about continuing it,
  // and any other number, 0 included, is shown as a count.
  const { selectedTable, ticketList } = useTableStore((state) => state.tblTicketSelectionModal);
  // A closed dialog mounts nothing, so its list starts at the top at each opening.
  if (!isOpen) return null;
  return (
    <DialogWindow
      title={selectedTable?.name ?? ''}
      titleLines={1}
      subtitle={
        ticketList.length === 1
          ? 'Mevcut adisyona devam edin veya yeni bir tane oluşturun'
          : `${ticketList.length} açık adisyon bulunuyor`
      }
      maxWidth={isTablet ? 480 : 400}
      maxHeightRatio={0.7}
      scrolls={false}
      onClose={onClose}
      footer={<Button icon="Plus" text="Yeni Adisyon Oluştur" onPress={onCreateNewTicket} style={ns.flex1} />}
    >
      {/* A FlatList, because the dialog fits its rows and a FlashList needs a fixed height. */}
      <FlatList
        data={ticketList}
        keyExtractor={({ ticketId }) => ticketId}
        renderItem={({ item }) => (
          <TicketChoiceItem ticket={item} onPress={onSelectTicket} isTablet={isTablet} />
        )}
      />
    </DialogWindow>
  );
});
