import { createContext, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../controls/Button';
import { InputNoticeContext, PressNoticeContext } from '../controls/fields/inputNotice';
import { InvalidFieldsContext, useInvalidFields } from '../controls/fields/invalidFields';
import { endTyping } from '../controls/fields/typing';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useBusyAction } from '../useBusyAction';
import { useIsMounted } from '../useIsMounted';
import { DialogWindow, type DialogWindowProps } from './DialogWindow';

interface DialogFrameProps extends Omit<DialogWindowProps, 'footer'> {
  /** The dialog closes when this returns or resolves to true. It is busy until then. */
  onConfirm: () => unknown;
  confirmText?: string;
  confirmIcon?: IconName;
  /** Replaces `confirmText` while the dialog is busy. */
  busyText?: string;
  canConfirm?: boolean;
  /** The action deletes or discards something. */
  isDanger?: boolean;
  cancelText?: string;
  /** Marks the dialog as busy with an action that is not `onConfirm`. */
  isBusy?: boolean;
  /** Keeps the close button, the backdrop and the back key active while busy. */
  closesWhileBusy?: boolean;
  /** Keeps the cancel button active while busy. */
  cancelsWhileBusy?: boolean;
  /** Pinned above the two buttons, such as a third action or a total. */
  footerExtra?: ReactNode;
}

const ConfirmContext = createContext<() => unknown>(() => undefined);

/** Presses the confirm button of the surrounding dialog, such as from the return key of its last field. */
export const useDialogConfirm = () => use(ConfirmContext);

/** A dialog with a cancel and a confirm button. */
export function DialogFrame({
  onConfirm,
  confirmText = 'Kaydet',
  confirmIcon,
  busyText,
  canConfirm = true,
  isDanger = false,
  cancelText = 'İptal',
  isBusy: isBusyElsewhere = false,
  closesWhileBusy = false,
  cancelsWhileBusy = false,
  footerExtra,
  children,
  ...dialog
}: DialogFrameProps) {
  const confirm = useBusyAction(onConfirm);
  const isMounted = useIsMounted();
  const invalidFields = useInvalidFields();
  const isBusy = isBusyElsewhere || confirm.isBusy;
  const confirmAndClose = async () => {
    endTyping();
    // After unmounting, `onClose` would close a dialog that was opened later.
    const isDone = (await confirm.run()) === true;
    if (!isMounted()) return;
    if (isDone) dialog.onClose();
    else invalidFields.reveal();
  };
  const footer = (
    <View style={[ns.flex1, ns.gap2]}>
      {footerExtra}
      <View style={[ns.row, ns.gap2]}>
        <Button
          kind="secondary"
          text={cancelText}
          disabled={isBusy && !cancelsWhileBusy}
          onPress={dialog.onClose}
          style={styles.cancel}
        />
        <Button
          kind={isDanger ? 'danger' : 'primary'}
          text={confirmText}
          busyText={busyText}
          icon={confirmIcon}
          isBusy={isBusy}
          disabled={!canConfirm}
          onPress={confirmAndClose}
          style={ns.flex1}
        />
      </View>
    </View>
  );
  return (
    <InvalidFieldsContext value={invalidFields}>
      <DialogWindow {...dialog} isBusy={isBusy && !closesWhileBusy} footer={footer}>
        <ConfirmContext value={confirmAndClose}>
          <UnconfirmedChoices>{children}</UnconfirmedChoices>
        </ConfirmContext>
      </DialogWindow>
    </InvalidFieldsContext>
  );
}

/** Keeps the dialog open on a tap outside once something was chosen in it, as after typing. */
const UnconfirmedChoices = ({ children }: { children: ReactNode }) => (
  <PressNoticeContext value={use(InputNoticeContext)}>{children}</PressNoticeContext>
);

const styles = StyleSheet.create({ cancel: { minWidth: '33%', maxWidth: '50%' } });
