/*
 * Moves a panel and fades its backdrop from one shared offset: 0 is fully open, `width` is fully
 * out. The effect animates the offset on opening and closing, and the pan gesture sets it directly
 * under the finger. A closing swipe does not move the panel out itself: it calls `onSwipedAway`,
 * and once the caller sets `isClosing`, the effect slides on from where the finger left it.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isClosingSwipe, OPEN_MS, type SlidingPanelProps, SWIPE_MAX_DRIFT, SWIPE_START } from './sliding';

const SLIDE_IN = { duration: OPEN_MS, easing: Easing.out(Easing.cubic) };

/** Slides in from the right edge and follows a swipe, both on the UI thread. */
export function SlidingPanel({
  width,
  isClosing,
  closeMs,
  onSwipedAway,
  backdrop,
  children,
}: SlidingPanelProps) {
  const offset = useSharedValue(width);
  useEffect(() => {
    if (isClosing) {
      offset.set(withTiming(width, { duration: closeMs, easing: Easing.in(Easing.cubic) }));
      return;
    }
    // Also runs when `width` changes, so the panel then slides in anew. The cleanup drops a
    // pending frame, which would otherwise pull a panel that is already closing back in.
    offset.set(width);
    const frame = requestAnimationFrame(() => offset.set(withTiming(0, SLIDE_IN)));
    return () => cancelAnimationFrame(frame);
  }, [isClosing, closeMs, width, offset]);

  const swipe = Gesture.Pan()
    .withTestId('drawer-swipe')
    .enabled(!isClosing)
    .activeOffsetX(SWIPE_START)
    .failOffsetY([-SWIPE_MAX_DRIFT, SWIPE_MAX_DRIFT])
    .onUpdate(({ translationX }) => offset.set(Math.max(0, translationX)))
    .onEnd(({ translationX, velocityX }, isReleased) => {
      // A cancelled gesture slides back whatever its distance. The callback runs on the UI thread,
      // so the handler has to be scheduled on the JavaScript thread.
      if (isReleased && isClosingSwipe(translationX, velocityX, width)) scheduleOnRN(onSwipedAway);
      else offset.set(withTiming(0, SLIDE_IN));
    });
  // With a width of 400, an offset of 100 gives an opacity of 0.75.
  const fade = useAnimatedStyle(() => ({ opacity: Math.max(0, 1 - offset.get() / width) }));
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  // A modal is a window of its own, so it needs its own gesture root.
  return (
    <GestureHandlerRootView>
      <Animated.View style={[StyleSheet.absoluteFill, fade]}>{backdrop}</Animated.View>
      <GestureDetector gesture={swipe}>
        <Animated.View style={[styles.panel, { width }, slide]}>{children}</Animated.View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ panel: { position: 'absolute', top: 0, right: 0, bottom: 0 } });
