/*
 * Wraps a control's `onPress` so that a stray tap is dropped before it reaches the surrounding
 * press notice, which runs first, or the handler itself.
 */
import { use } from 'react';
import { PressNoticeContext } from './fields/inputNotice';
import type { AppPressableProps } from './pressableProps';
import { type PressEvent, useStrayTap } from './strayTap';

/** The press handler of every control. */
export function usePress({ onPress, isKey }: Pick<AppPressableProps, 'onPress' | 'isKey'>) {
  const isStrayTap = useStrayTap(isKey);
  const notePress = use(PressNoticeContext);
  return (event?: PressEvent) => {
    if (isStrayTap(event)) return;
    notePress();
    onPress();
  };
}
