import { type ComponentType, memo } from 'react';

/** Mounts the dialog only while `isOpen` is true, so that each opening starts with fresh state. */
export const whileOpen = <Props extends object>(Dialog: ComponentType<Props>) =>
  memo((props: Props & { isOpen: boolean }) => (props.isOpen ? <Dialog {...props} /> : null));
