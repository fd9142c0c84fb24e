import { useLayoutEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

let endCurrent: (() => void) | null = null;

/**
 * Ends typing before a save. On Android, a press on a button leaves the focus in the field, and a dismissed keyboard
 * takes it away only in a later task.
 */
export function endTyping(): void {
  endCurrent?.();
  Keyboard.dismiss();
}

/** Calls `onEnd` once after typing: when the field loses the focus, when a save begins or when the field disappears. */
export function useTyping(onEnd: (() => void) | undefined) {
  const newest = useRef(onEnd);
  useLayoutEffect(() => {
    newest.current = onEnd;
  });
  const [typing] = useState(() => {
    const end = () => {
      if (endCurrent !== end) return;
      endCurrent = null;
      newest.current?.();
    };
    const start = () => {
      if (endCurrent === end) return;
      endCurrent?.();
      endCurrent = end;
    };
    return { start, end };
  });
  useLayoutEffect(() => typing.end, [typing]);
  return typing;
}
