import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_TAP_MS } from '@/core/utils/timing';

/** Ignores presses on a dialog that has just opened: they were meant for what was there before. */
export function OpeningShield() {
  // The time counts from the first layout, which on a slow device comes well after mounting.
  const [phase, setPhase] = useState<'mounted' | 'shown' | 'over'>('mounted');
  useEffect(() => {
    if (phase !== 'shown') return;
    const timer = setTimeout(() => setPhase('over'), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  if (phase === 'over') return null;
  return (
    <View
      testID="opening-shield"
      style={StyleSheet.absoluteFill}
      collapsable={false}
      onLayout={() => setPhase('shown')}
      {...KEEP_FOCUS}
    />
  );
}

// In the browser, a press on the shield would otherwise blur a field that has `autoFocus`.
const KEEP_FOCUS: object = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };
