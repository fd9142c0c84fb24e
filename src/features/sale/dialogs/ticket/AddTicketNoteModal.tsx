/*
 * Edits a ticket's note without losing what another till has written to it. The state pairs the
 * typed text with the stored note it was based on, and withNewest merges a newer stored note into
 * that text. This happens when the prop changes, after a fresh read on opening, and again just
 * before storing. A ticket without an id has nothing to read or write, so its text goes to
 * onSuccess alone.
 */
import { useEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { isMerged } from '@/data/tickets/readBill';
import { ticketService } from '@/data/tickets/ticketService';
import { readFresh } from '@/data/tickets/writes/changeOnce';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';

interface AddTicketNoteModalProps {
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  currentNote?: string | null;
  onSuccess: (note: string) => void;
  onClose: () => void;
}

interface Note {
  text: string;
  /** The stored note that the text was typed into. */
  known: string;
}

function AddTicketNoteModalInner({ ticketId, currentNote, onSuccess, onClose }: AddTicketNoteModalProps) {
  const { isTablet } = useDeviceType();
  const storedNote = currentNote ?? '';
  const [note, setNote] = useState<Note>({ text: storedNote, known: storedNote });

  useEffect(() => setNote(following(storedNote)), [storedNote]);
  // Another till may have written a note since this one has read the ticket.
  useEffect(() => {
    if (!ticketId) return;
    // Drops an answer that arrives after the dialog has closed or moved to another ticket.
    let isOpen = true;
    void readNote(ticketId).then((newest) => {
      if (isOpen && newest !== undefined) setNote(following(newest));
    });
    return () => {
      isOpen = false;
    };
  }, [ticketId]);

  const save = async () => {
    const text = ticketId ? await storeNote(ticketId, note) : note.text;
    if (text !== undefined) onSuccess(text);
    // Compared with undefined because an empty text is a valid note: it clears the old one.
    return text !== undefined;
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
        value={note.text}
        onChangeText={(text) => setNote((shown) => ({ ...shown, text }))}
      />
    </DialogFrame>
  );
}

export const AddTicketNoteModal = whileOpen(AddTicketNoteModalInner);

const readNote = async (ticketId: string) => {
  const ticket = await readFresh(ticketId, { showLoading: false });
  // A ticket that is missing or merged into another gives undefined, while one without a note
  // gives an empty string.
  return ticket && !isMerged(ticket) ? (ticket.note ?? '') : undefined;
};

/**
 * Returns a state updater, so text typed while the read was running is merged too.
 */
const following =
  (newest: string) =>
  (shown: Note): Note => ({ text: withNewest(newest, shown), known: newest });

/** Keeps what was typed into the known note, or instead of it. */
function withNewest(newest: string, { text, known }: Note): string {
  // Either nothing new was stored, or the stored note already equals the typed text.
  if (newest === known || newest === text) return text;
  // With known 'A', text 'A, hot' and newest 'A B', the result is 'A B, hot'. The replacement is a
  // function because a plain string would have its $ patterns interpreted. An empty known note
  // must be excluded, as every text includes it.
  if (known && text.includes(known)) return text.replace(known, () => newest);
  // The known note was empty or has been typed over, so the newest one goes on the line above the
  // text; blank parts add no line break.
  return [newest, text].filter(Boolean).join('\n');
}

/** Returns the stored text, or undefined. What another till has noted is not overwritten unread. */
async function storeNote(ticketId: string, note: Note): Promise<string | undefined> {
  const alerts = getAlertService();
  try {
    // Read again right before writing, since the note may have changed while the dialog was open.
    const newest = await readNote(ticketId);
    const text = newest !== undefined ? withNewest(newest, note) : undefined;
    const isStored = text !== undefined && (await ticketService.addTicketNote(ticketId, text));
    if (isStored) alerts.success('Adisyon notu kaydedildi.');
    else alerts.error('Not kaydedilemedi.');
    return isStored ? text : undefined;
  } catch (error) {
    showFailure(error, 'Bir hata oluştu. Lütfen tekrar deneyin.');
    return undefined;
  }
}
