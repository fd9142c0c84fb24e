/*
 * Shows the note of an open ticket in a dialog, with the business date below it, or an empty state
 * if there is no note; it keeps no state and leaves closing to its owner.
 */
import { memo } from 'react';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { DateLine, formatBusinessDate } from './cardParts';

interface NoteModalProps {
  ticket: OpenTicketSummary;
  subtitle: string;
  onClose: () => void;
}

/**
 * The memo skips a render of the parent as long as the three props keep their identity, so an
 * inline onClose would defeat it.
 */
export const NoteModal = memo(function NoteModalInner({ ticket, subtitle, onClose }: NoteModalProps) {
  const { isTablet } = useDeviceType();
  // May be empty, in which case the date line is left out.
  const date = formatBusinessDate(ticket);
  return (
    <DialogWindow
      title="Adisyon Notu"
      subtitle={subtitle}
      maxWidth={isTablet ? 440 : 360}
      maxHeightRatio={0.6}
      onClose={onClose}
      footer={<Button text="Tamam" icon="Check" onPress={onClose} style={ns.flex1} />}
    >
      {ticket.note ? (
        <>
          <AppText>{ticket.note}</AppText>
          {date ? <DateLine date={date} /> : null}
        </>
      ) : (
        <EmptyState icon="Info" title="Bu adisyon icin not bulunmuyor." />
      )}
    </DialogWindow>
  );
});
