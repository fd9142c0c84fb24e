import { useEffect, useEffectEvent, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { ticketService } from '@/data/tickets/ticketService';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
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

  // Another till may have written a note since this one has read the ticket.
  const showNewest = useEffectEvent((newest: string) => setNote(withNewest(newest, storedNote, note)));
  useEffect(() => {
    if (!ticketId) return;
    let isOpen = true;
    void fetchTicket(ticketId, { showLoading: false }).then(({ ticket }) => {
      if (isOpen && ticket) showNewest(ticket.note ?? '');
    });
    return () => {
      isOpen = false;
    };
  }, [ticketId]);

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

/** Keeps both notes if something has been typed before the newest one arrived. */
function withNewest(newest: string, known: string, typed: string): string {
  if (newest === known) return typed;
  return typed === known ? newest : [newest, typed].filter(Boolean).join('\n');
}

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
