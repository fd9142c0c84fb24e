import { type ComponentType, memo } from 'react';

/**
 * Gives a dialog a `visible` prop and mounts it only while that is true. A hidden dialog thus runs no query, and each
 * opening starts with a fresh form.
 */
export const whileVisible = <Props extends object>(Dialog: ComponentType<Props>) =>
  memo((props: Props & { visible: boolean }) => (props.visible ? <Dialog {...props} /> : null));
