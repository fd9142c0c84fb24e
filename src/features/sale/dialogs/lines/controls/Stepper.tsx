/*
 * Lays out a minus button, the given content and a plus button in one row. It holds no number: the
 * parent changes its own value in the two callbacks and passes the field as `children`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/ui/controls/IconButton';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface StepperProps {
  /** Names the buttons for screen readers. */
  subject: string;
  onDecrement: () => void;
  onIncrement: () => void;
  children: ReactNode;
}

export function Stepper({ subject, onDecrement, onIncrement, children }: StepperProps) {
  const theme = useThemeTokens();
  // Without `as const`, `tone` would widen to any string and no longer fit a prop that takes fixed
  // names.
  const button = { tone: 'default', size: 20, style: theme.bgSurfaceSecondary } as const;
  return (
    <View style={[styles.row, ns.gap1h]}>
      <IconButton {...button} icon="Minus" label={`${subject} azalt`} onPress={onDecrement} />
      {children}
      <IconButton {...button} icon="Plus" label={`${subject} artır`} onPress={onIncrement} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'stretch' } });
