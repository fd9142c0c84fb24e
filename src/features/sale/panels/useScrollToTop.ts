import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/** Returns a ref for a list, which scrolls to its top whenever `trigger` changes to a truthy value. */
export function useScrollToTop<Item>(trigger: unknown) {
  const list = useRef<FlashListRef<Item>>(null);
  useEffect(() => {
    // Scrolling forces a layout, so a list that is at its top is left alone.
    if (trigger && list.current?.getAbsoluteLastScrollOffset()) list.current.scrollToTop({ animated: false });
  }, [trigger]);
  return list;
}

/** By default a list keeps its visible rows in place, which hides rows that are added at the top. */
export const NO_SCROLL_ANCHOR = { disabled: true };
