/*
 * Expresses the reveal as CSS keyframes chosen by `moving`, with the timing added inline, so it
 * needs no state or effect.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { type RevealProps, START_OFFSETS } from './revealProps';

/** Fades in once when it mounts, as a CSS animation. */
export function Reveal({ moving = 'none', delay = 0, duration = 500, style, children }: RevealProps) {
  const timing = { animationDelay: `${delay}ms`, animationDuration: `${duration}ms` } as ViewStyle;
  return <View style={[style, styles[moving], timing]}>{children}</View>;
}

/**
 * `backwards` applies the `from` frame during the delay too; without it the view would show,
 * vanish and then fade in.
 */
const startingAt = (offset: number) =>
  ({
    animationKeyframes: { from: { opacity: 0, transform: `translateY(${offset}px)` } },
    animationFillMode: 'backwards',
    animationTimingFunction: 'ease-out',
  }) as ViewStyle;

const styles = StyleSheet.create({
  none: startingAt(START_OFFSETS.none),
  down: startingAt(START_OFFSETS.down),
  up: startingAt(START_OFFSETS.up),
});
