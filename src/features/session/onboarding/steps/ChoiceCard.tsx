/*
 * Gives the selection steps a pressable card that is announced as a checkbox, and the round mark
 * that shows its state. Neither holds the choice: the parent passes isChosen to both and changes
 * it in onPress.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ChoiceCardProps {
  /**
   * Used as the card's accessible label; what is visible comes from the children.
   */
  name: string;
  isChosen: boolean;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card that acts as a checkbox. Its content includes a `ChoiceMark`. */
export const ChoiceCard = ({ name, isChosen, ...card }: ChoiceCardProps) => (
  <Card {...card} role="checkbox" label={name} isSelected={isChosen} />
);

/**
 * Keeps the same size and border width in both states, so toggling does not move the card's
 * content.
 */
export function ChoiceMark({ isChosen }: { isChosen: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.mark, isChosen ? [theme.bgPrimary, theme.borderPrimary] : theme.borderMedium]}>
      {isChosen && <Icon name="Check" size={16} color={theme.textInverse.color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: radius.pill,
  },
});
