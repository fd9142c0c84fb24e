import type { GestureHandlerRootView } from 'react-native-gesture-handler';

// The library's main file also imports reanimated, which would be a third of the start-up bundle.
export const GestureRoot: typeof GestureHandlerRootView =
  require('react-native-gesture-handler/lib/module/components/GestureHandlerRootView').default;

const SCROLLS = /auto|scroll/;

/** Most mice have no sideways wheel: an ordinary one also scrolls a row sideways, unless something around it scrolls down. */
document.addEventListener(
  'wheel',
  ({ target, deltaX, deltaY, shiftKey, ctrlKey }) => {
    if (deltaX || shiftKey || ctrlKey) return;
    let row: Element | undefined;
    for (let box = target instanceof Element ? target : null; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      if (box.scrollHeight > box.clientHeight && SCROLLS.test(overflowY)) return;
      if (!row && box.scrollWidth > box.clientWidth && SCROLLS.test(overflowX)) row = box;
    }
    row?.scrollBy(deltaY, 0);
  },
  { passive: true },
);
