import { View, type ViewProps } from 'react-native';

/** The browser runs the animation, without renders. */
export const BlinkingView = (view: ViewProps) => <View {...view} ref={startBlinking} />;

function startBlinking(view: View | null) {
  if (!view || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  const blink = (view as unknown as HTMLElement).animate(
    { opacity: [1, 0.4, 1] },
    { duration: 1600, iterations: Number.POSITIVE_INFINITY },
  );
  // A common start time keeps all rows in step.
  blink.startTime = 0;
}
