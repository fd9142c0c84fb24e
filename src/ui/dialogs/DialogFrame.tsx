import { useEffect, useRef } from 'react';
import { Button } from '../controls/Button';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useBusyAction } from '../useBusyAction';
import { DialogWindow, type DialogWindowProps } from './DialogWindow';

interface DialogFrameProps extends Omit<DialogWindowProps, 'footer'> {
  /** The dialog closes when this answers true. While it runs, further taps are swallowed. */
  onConfirm: () => unknown;
  confirmText?: string;
  confirmIcon?: IconName;
  /** Takes the place of `confirmText` while the action runs. */
  busyText?: string;
  canConfirm?: boolean;
  /** For an action that runs elsewhere. */
  isBusy?: boolean;
}

/** A dialog that asks for something and acts on it. */
export function DialogFrame({
  onConfirm,
  confirmText = 'Kaydet',
  confirmIcon,
  busyText,
  canConfirm = true,
  isBusy = false,
  ...dialog
}: DialogFrameProps) {
  const confirm = useBusyAction(onConfirm);
  const isOpen = useIsOpen();
  const press = async () => {
    // Given up meanwhile, it would close the dialog that was opened after it.
    if ((await confirm.run()) === true && isOpen.current) dialog.onClose();
  };
  const footer = (
    <>
      <Button kind="secondary" text="İptal" onPress={dialog.onClose} style={ns.flex1} />
      <Button
        text={confirmText}
        busyText={busyText}
        icon={confirmIcon}
        isBusy={isBusy || confirm.isBusy}
        disabled={!canConfirm}
        onPress={press}
        style={ns.flex2}
      />
    </>
  );
  return <DialogWindow {...dialog} footer={footer} />;
}

function useIsOpen() {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
