/*
 * Small building blocks for settings cards: a line with an icon and text, and a labelled switch
 * for the active state. Neither keeps state.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** Renders nothing without a text. */
export function IconLine({ icon, text }: { icon: IconName; text: string | null | undefined }) {
  // Has to stay above the early return, since hooks must run in the same order on every render,
  // with or without a text.
  const theme = useThemeTokens();
  if (!text) return null;
  return (
    <View style={styles.line}>
      <Icon name={icon} size={14} color={theme.textSubtle.color} />
      <AppText variant="detail" lines={1} style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * `onToggle` is declared without the new value, so the caller derives it from its record, as the
 * group list does with `!group.isActive`.
 */
interface ActiveSwitchProps {
  record: { name: string; isActive: boolean };
  disabled?: boolean;
  onToggle: () => void;
}

export const ActiveSwitch = ({ record: { name, isActive }, disabled, onToggle }: ActiveSwitchProps) => (
  <>
    <AppText variant="detail">{isActive ? 'Aktif' : 'Pasif'}</AppText>
    <Toggle value={isActive} disabled={disabled} accessibilityLabel={name} onValueChange={onToggle} />
  </>
);

const styles = StyleSheet.create({
  // Reaches under the card's "more" button, so that a phone number fits on a narrow card.
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, marginRight: -28 },
});
