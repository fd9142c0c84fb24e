import { Modal, type ModalProps } from 'react-native';
import { ToastHost } from '../feedback/ToastHost';
import { BottomInsetAppliedContext } from '../layout/safeArea';

/** A platform modal whose toasts show above its content instead of behind it. */
export function AppModal({ children, ...modal }: ModalProps) {
  return (
    <Modal {...modal}>
      <BottomInsetAppliedContext value={false}>{children}</BottomInsetAppliedContext>
      <ToastHost />
    </Modal>
  );
}
