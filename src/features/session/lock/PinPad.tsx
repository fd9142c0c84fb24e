/*
 * Draws the keys of the PIN pad and reports each press to its parent, which keeps the digits and
 * decides when the pad is disabled. The list of keys is the layout in reading order, and the fixed
 * width of the pad breaks it into rows.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface PinPadProps {
  onDigit: (digit: string) => void;
  onBackspace: () => void;
  disabled: boolean;
}

const BACKSPACE = 'Sil';
/**
 * The entry without a text becomes a blank cell, which keeps the 0 in the middle of the last row.
 */
const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '', '0', BACKSPACE];

export function PinPad({ onDigit, onBackspace, disabled }: PinPadProps) {
  const theme = useThemeTokens();
  return (
    <View style={styles.pad}>
      {KEYS.map((key) =>
        key ? (
          <AppPressable
            key={key}
            isKey
            onPress={() => (key === BACKSPACE ? onBackspace() : onDigit(key))}
            disabled={disabled}
            label={key}
            style={[styles.key, theme.borderMedium, theme.bgSurface]}
          >
            {key === BACKSPACE ? (
              <Icon name="Delete" size={26} color={theme.textSecondary.color} />
            ) : (
              <AppText variant="headline" weight="semibold">
                {key}
              </AppText>
            )}
          </AppPressable>
        ) : (
          <View key="empty" style={styles.gap} />
        ),
      )}
    </View>
  );
}

/**
 * Three keys take 216 of the pad's 280, which leaves 32 between them. A fourth would need 288, so
 * each row wraps after three.
 */
const KEY_SIZE = 72;

const styles = StyleSheet.create({
  pad: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', width: 280, rowGap: 12 },
  key: {
    width: KEY_SIZE,
    height: KEY_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  gap: { width: KEY_SIZE },
});
