import { Modal, type ModalProps } from 'react-native';
import { ToastHost } from '../feedback/ToastHost';

/** A platform modal whose toasts show above its content instead of behind it. */
export function AppModal({ children, ...modal }: ModalProps) {
  return (
    <Modal {...modal}>
      {children}
      <ToastHost />
    </Modal>
  );
}
