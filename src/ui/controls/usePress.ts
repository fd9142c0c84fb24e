import { use } from 'react';
import { PressNoticeContext } from './fields/inputNotice';
import type { AppPressableProps } from './pressableProps';
import { isStrayTap, type PressEvent, useShownAt } from './strayTap';

/** The press handler of every control. */
export function usePress({ onPress, isKey }: Pick<AppPressableProps, 'onPress' | 'isKey'>) {
  const shownAt = useShownAt();
  const notePress = use(PressNoticeContext);
  return (event?: PressEvent) => {
    if (isStrayTap(event, shownAt, isKey)) return;
    notePress();
    onPress();
  };
}
