/*
 * Draws the on-screen keys for a quantity and reports each press as a one-character string. It
 * keeps no amount itself; the meaning of a key is left to `onKey`. With a handler whose reference
 * stays the same, the memo spares it a redraw on each press.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Each character is one key and each string one row, so every key must be a single character.
 */
const ROWS = ['123', '456', '789', '.0C'];

export const QuantityKeypad = memo(({ onKey }: { onKey: (key: string) => void }) => {
  const theme = useThemeTokens();
  // "C" is drawn as an icon without text, so it needs a spoken label.
  const renderKey = (key: string) => (
    <AppPressable
      key={key}
      isKey
      label={key === 'C' ? 'Temizle' : undefined}
      onPress={() => onKey(key)}
      style={[styles.key, theme.bgSurfaceSecondary]}
    >
      {key === 'C' ? (
        <Icon name="Delete" size={22} color={theme.textPrimary.color} />
      ) : (
        <AppText size={22} weight="semibold">
          {key}
        </AppText>
      )}
    </AppPressable>
  );
  return (
    <View style={ns.gap1h}>
      {ROWS.map((row) => (
        <View key={row} style={[ns.row, ns.gap1h]}>
          {row.split('').map(renderKey)}
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  key: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
