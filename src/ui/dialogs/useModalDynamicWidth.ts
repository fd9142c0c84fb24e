import { useEffect } from 'react';
import { useUiStore } from '../store/uiStore';

/** How wide dialogs are on a page, as a style sheet's length. For hosts with a window that users resize. */
export function useModalDynamicWidth(breakpoint = 1200, narrowWidth = '85vw', wideWidth = '60vw'): string {
  useEffect(() => {
    if (typeof document === 'undefined') return;
    const measure = () =>
      useUiStore.getState().uiSetModalDynamicWidth(window.innerWidth <= breakpoint ? narrowWidth : wideWidth);
    measure();
    window.addEventListener('resize', measure);
    return () => window.removeEventListener('resize', measure);
  }, [breakpoint, narrowWidth, wideWidth]);
  return useUiStore((ui) => ui.uiModalDynamicWidth);
}
