import { useIsFocused } from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';

/** Mounts a screen's content only while it is focused, so covered screens use no memory and never re-render. */
export function FocusGuard({ children, fallback = null }: { children: ReactNode; fallback?: ReactNode }) {
  return useIsFocused() ? children : fallback;
}

export function withFocusGuard<Props extends object>(
  Component: ComponentType<Props>,
  fallback?: ReactNode,
): ComponentType<Props> {
  const Guarded = (props: Props) => (
    <FocusGuard fallback={fallback}>
      <Component {...props} />
    </FocusGuard>
  );
  Guarded.displayName = `withFocusGuard(${Component.displayName || Component.name || 'Component'})`;
  return Guarded;
}
