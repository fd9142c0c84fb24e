/*
 * Provides the selectable card of the onboarding steps and its round tick. Neither part keeps
 * state: the caller passes `isChosen` to both and changes it in `onPress`.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ChoiceCardProps {
  name: string;
  isChosen: boolean;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card to tick; its content shows the tick with a `ChoiceMark`. */
export function ChoiceCard({ name, isChosen, onPress, disabled, style, children }: ChoiceCardProps) {
  const theme = useThemeTokens();
  // Later styles win, so the caller's `style` comes last and can override the card's padding or
  // layout. The border is equally wide in both states, so choosing a card does not shift its
  // content.
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[
        styles.card,
        theme.bgSurface,
        isChosen ? theme.borderPrimary : theme.borderDefault,
        disabled && ns.opacity50,
        style,
      ]}
      role="checkbox"
      aria-checked={isChosen}
      accessibilityLabel={name}
    >
      {children}
    </Pressable>
  );
}

export function ChoiceMark({ isChosen }: { isChosen: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.mark, isChosen ? [theme.bgPrimary, theme.borderPrimary] : theme.borderMedium]}>
      {isChosen && <Icon name="Check" size={16} color={theme.textInverse.color} />}
    </View>
  );
}

/**
 * The mark's radius is half its size, which makes it a circle. Its 2-pixel border leaves 24 pixels
 * inside for the 16-pixel tick.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 2, borderRadius: 16, padding: 20 },
  mark: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 14,
  },
});
