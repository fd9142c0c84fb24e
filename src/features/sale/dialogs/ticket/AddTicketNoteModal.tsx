import { useEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { ticketService } from '@/data/tickets/ticketService';
import { textOf } from '@/features/ticket/report';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';

interface AddTicketNoteModalProps {
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  currentNote?: string | null;
  onSuccess: (note: string) => void;
  onClose: () => void;
}

function AddTicketNoteModalInner({ ticketId, currentNote, onSuccess, onClose }: AddTicketNoteModalProps) {
  const { isTablet } = useDeviceType();
  const storedNote = currentNote ?? '';
  const [note, setNote] = useState(storedNote);
  useEffect(() => setNote(storedNote), [storedNote]);

  const save = async () => {
    if (ticketId && !(await storeNote(ticketId, note))) return false;
    onSuccess(note);
    return true;
  };
  return (
    <DialogFrame
      title="Adisyon Notu"
      icon="FileText"
      maxWidth={isTablet ? 480 : 380}
      confirmText="Ekle"
      busyText=""
      closesWhileBusy
      onConfirm={save}
      onClose={onClose}
    >
      <TextField
        autoFocus
        multiline
        numberOfLines={5}
        placeholder="Not giriniz..."
        value={note}
        onChangeText={setNote}
      />
    </DialogFrame>
  );
}

export const AddTicketNoteModal = whileOpen(AddTicketNoteModalInner);

async function storeNote(ticketId: string, note: string): Promise<boolean> {
  const alerts = getAlertService();
  try {
    const isStored = await ticketService.addTicketNote(ticketId, note);
    if (isStored) alerts.success('Adisyon notu kaydedildi.');
    else alerts.error('Not kaydedilemedi.');
    return isStored;
  } catch (error) {
    alerts.error(textOf(error) || 'Bir hata oluştu. Lütfen tekrar deneyin.');
    return false;
  }
}
