import { useCallback, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { FailedRequestError } from '@/data/createMutation';
import { showFailure } from '@/ui/feedback/showFailure';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';

export interface BookingModalProps {
  visible: boolean;
  onHide: () => void;
  onSuccess?: () => unknown;
  /** Called after a failure that may have been booked all the same, to read the list again. */
  onOutcomeUnknown?: () => unknown;
}

export type Booking = ReturnType<typeof useBooking>;

/** Sends one booking at a time. The dialog stays open meanwhile. */
export function useBooking(
  { onHide, onSuccess, onOutcomeUnknown }: BookingModalProps,
  resetForm: () => void,
  texts: { success: string; failure: string },
) {
  const isMounted = useIsMounted();
  const [mayBeBooked, setMayBeBooked] = useState(false);

  const reset = useCallback(() => {
    resetForm();
    setMayBeBooked(false);
  }, [resetForm]);

  const close = () => {
    reset();
    onHide();
  };

  const { run: book, isBusy } = useBusyAction(async (send: () => Promise<unknown>) => {
    try {
      await send();
    } catch (error) {
      showFailure(error, texts.failure);
      if (error instanceof FailedRequestError && error.isOutcomeUnknown && isMounted()) {
        setMayBeBooked(true);
        void onOutcomeUnknown?.();
      }
      return;
    }
    getAlertService().success(texts.success);
    // After the screen has closed, the store may hold the form of a later visit.
    if (!isMounted()) return;
    close();
    void onSuccess?.();
  });

  return { book, isBusy, mayBeBooked, reset, close };
}
