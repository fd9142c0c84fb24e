/*
 * Shows the form for a new support ticket and sends it. The text and the submitting flag live in
 * the home store and the attachments in the UI store, so the component keeps no draft of its own
 * and hiding it loses nothing. Sending reads those stores, awaits the mutation and then closes the
 * form, which discards the draft. A check taken before the request ties the outcome to the draft
 * it came from.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { useHomeStore } from '@/data/home/homeStore';
import { useCreateSupportTicketMutation } from '@/data/support/supportMutations';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { useDeviceType } from '@/ui/useDeviceType';
import { Attachments } from './Attachments';
import { TicketField } from './TicketField';
import { discardDraft, watchDraft } from './ticketDraft';
import { isValidForm, toTicketRequest } from './ticketForm';
import { getAttachmentIds } from './useFileUpload';

interface NewTicketModalProps {
  visible: boolean;
  onClose: () => void;
  /** Called before the form closes. Not called if it was closed while the ticket was being sent. */
  onSubmitSuccess?: () => void;
}

/**
 * Reads the current state inside handlers without subscribing to it.
 */
const home = useHomeStore.getState;

export function NewTicketModal({ visible, onClose, onSubmitSuccess }: NewTicketModalProps) {
  const { isTablet } = useDeviceType();
  const { mutateAsync: createTicket } = useCreateSupportTicketMutation();
  // Selects a boolean, so typing re-renders the modal only when the form becomes valid or stops
  // being so.
  const isValid = useHomeStore(({ homeNewTicket }) => isValidForm(homeNewTicket.form));
  const isSubmitting = useHomeStore(({ homeNewTicket }) => homeNewTicket.isSubmitting);

  // Discarding also advances the draft counter, so a request still under way finds that its draft
  // is gone.
  const close = () => {
    discardDraft();
    onClose();
  };

  const send = async () => {
    const { form } = home().homeNewTicket;
    // Marks both fields before the check, so that a form refused below shows its errors.
    home().setHomeNewTicketTouchedAll({ title: true, description: true });
    if (!isValidForm(form)) return;
    // Must be taken before the request starts, since it compares against the counter at this
    // moment.
    const isSameDraft = watchDraft();
    home().setHomeNewTicketSubmitting(true);
    try {
      await createTicket(toTicketRequest(form, currentSender(), getAttachmentIds()));
      getAlertService().success('Destek kaydınız başarıyla oluşturuldu.');
      // The mutation has reloaded the list. A form that was opened since must stay as it is.
      if (!isSameDraft()) return;
      onSubmitSuccess?.();
      close();
    } catch (error) {
      // The form is not closed here, so the text and attachments remain for another try.
      showFailure(error, 'Destek kaydı oluşturulurken bir hata oluştu.');
    } finally {
      // Skipped once the draft was discarded, including by the successful close above. The flag
      // may by then belong to a newer draft that is being sent itself.
      if (isSameDraft()) home().setHomeNewTicketSubmitting(false);
    }
  };

  // Has to follow the hooks, which must run in the same order on each render.
  if (!visible) return null;
  return (
    <DialogFrame
      icon="FileText"
      title="Yeni Destek Kaydı"
      subtitle="Sorununuzu detaylı bir şekilde açıklayın"
      widthRatio={isTablet ? 0.9 : 0.95}
      maxHeightRatio={isTablet ? 0.85 : 0.92}
      confirmText="Gönder"
      confirmIcon="Check"
      busyText="Gönderiliyor..."
      canConfirm={isValid}
      isBusy={isSubmitting}
      closesWhileBusy
      cancelsWhileBusy
      closesOnBackdrop={false}
      onConfirm={send}
      onClose={close}
    >
      <TicketField field="title" />
      <TicketField field="description" />
      <Attachments isTablet={isTablet} />
    </DialogFrame>
  );
}

/**
 * Read at the time of sending. Missing values stay undefined here and become empty strings in the
 * request.
 */
function currentSender() {
  const user = useAuthCoreStore.getState().authUser;
  const branchId = useBTMStore.getState().selectedBranch?.id;
  return { branchId, phoneNumber: user?.phoneNumber, email: user?.email };
}
