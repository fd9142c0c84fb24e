import { Modal, type ModalProps, Platform } from 'react-native';
import { TapPause } from '../controls/strayTap';
import { ToastHost } from '../feedback/ToastHost';
import { BottomInsetAppliedContext } from '../layout/safeArea';

/** A platform modal that shows toasts above its content and ignores presses just after opening. Name it with `aria-label`. */
export function AppModal({ children, ...modal }: ModalProps) {
  return (
    <Modal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      {...DIALOG_ROLE}
      {...modal}
    >
      <BottomInsetAppliedContext value={false}>
        <TapPause>{children}</TapPause>
      </BottomInsetAppliedContext>
      <ToastHost />
    </Modal>
  );
}

// The browser's modal drops its `role` while it opens or is covered, which makes its ARIA attributes invalid.
const DIALOG_ROLE: object = Platform.OS === 'web' ? { accessibilityRole: 'dialog' } : {};
