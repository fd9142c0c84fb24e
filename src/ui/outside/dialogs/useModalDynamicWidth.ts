import { useEffect } from 'react';
import { useUiStore } from '@/ui/store/uiStore';

/** The dialog width as a CSS length, updated when the browser window is resized. */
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
