import { use } from 'react';
import { PressNoticeContext } from './fields/inputNotice';
import type { AppPressableProps } from './pressableProps';
import { isStrayTap, type PressEvent, useShownAt } from './strayTap';

/** The press handler of every control. */
export function usePress(onPress: AppPressableProps['onPress']) {
  const shownAt = useShownAt();
  const notePress = use(PressNoticeContext);
  return (event?: PressEvent) => {
    if (isStrayTap(event, shownAt)) return;
    notePress();
    onPress();
  };
}
