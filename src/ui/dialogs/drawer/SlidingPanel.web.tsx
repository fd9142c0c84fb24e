import { useMemo, useState } from 'react';
import { PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import { isClosingSwipe, OPEN_MS, type SlidingPanelProps, SWIPE_MAX_DRIFT, SWIPE_START } from './sliding';

const EASE_OUT = 'cubic-bezier(0.33, 1, 0.68, 1)';
const EASE_IN = 'cubic-bezier(0.32, 0, 0.67, 0)';
/** The speed of a swipe counts as 0 if the finger has rested this long before its release. */
const REST_MS = 100;

/** Slides in from the right edge and follows a swipe. Uses CSS, so the page need not load reanimated. */
export function SlidingPanel({
  width,
  isClosing,
  closeMs,
  onSwipedAway,
  backdrop,
  children,
}: SlidingPanelProps) {
  const { dragged, handlers } = useSwipe(width, onSwipedAway);
  const offset = isClosing ? width : (dragged ?? 0);
  const openMs = dragged === null ? OPEN_MS : 0;
  const transition = {
    transitionProperty: 'transform, opacity',
    transitionDuration: `${isClosing ? closeMs : openMs}ms`,
    transitionTimingFunction: isClosing ? EASE_IN : EASE_OUT,
  } as ViewStyle;
  return (
    <>
      <View style={[StyleSheet.absoluteFill, styles.backdrop, transition, { opacity: 1 - offset / width }]}>
        {backdrop}
      </View>
      <View {...handlers} style={[styles.panel, transition, { width, transform: [{ translateX: offset }] }]}>
        {children}
      </View>
    </>
  );
}

function useSwipe(width: number, onSwipedAway: () => void) {
  const [dragged, setDragged] = useState<number | null>(null);
  const handlers = useMemo(() => {
    let maySwipe = false;
    let startDistance = 0;
    let movedAt = 0;
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: ({ target }) => {
        // A drag in a field selects its text.
        maySwipe = !(target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement);
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => {
        if (Math.abs(dy) > SWIPE_MAX_DRIFT) maySwipe = false;
        // The responder counts from zero again once the swipe has started.
        startDistance = dx;
        movedAt = Date.now();
        return maySwipe && dx > SWIPE_START;
      },
      onPanResponderMove: (_, { dx }) => {
        movedAt = Date.now();
        setDragged(Math.max(0, startDistance + dx));
      },
      onPanResponderRelease: (_, { dx, vx }) => {
        const velocity = Date.now() - movedAt > REST_MS ? 0 : vx * 1000;
        if (isClosingSwipe(startDistance + dx, velocity, width)) onSwipedAway();
        setDragged(null);
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderTerminate: () => setDragged(null),
    }).panHandlers;
  }, [width, onSwipedAway]);
  return { dragged, handlers };
}

const OPENING = { animationDuration: `${OPEN_MS}ms`, animationTimingFunction: EASE_OUT };

const styles = StyleSheet.create({
  backdrop: { ...OPENING, animationKeyframes: { from: { opacity: 0 } } } as ViewStyle,
  panel: {
    ...OPENING,
    animationKeyframes: { from: { transform: 'translateX(100%)' } },
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    userSelect: 'none',
    // Keeps the browser from taking the swipe as "go back".
    overflow: 'hidden',
    overscrollBehaviorX: 'none',
  } as ViewStyle,
});
