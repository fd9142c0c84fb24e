import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface PinPadProps {
  onDigit: (digit: string) => void;
  onBackspace: () => void;
  disabled: boolean;
}

const BACKSPACE = 'Sil';
const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '', '0', BACKSPACE];

export function PinPad({ onDigit, onBackspace, disabled }: PinPadProps) {
  const theme = useThemeTokens();
  return (
    <View style={styles.pad}>
      {KEYS.map((key) =>
        key ? (
          <Pressable
            key={key}
            onPress={() => (key === BACKSPACE ? onBackspace() : onDigit(key))}
            disabled={disabled}
            role="button"
            accessibilityLabel={key}
            style={({ pressed }) => [
              styles.key,
              theme.borderDefault,
              pressed ? theme.bgSurfaceTertiary : theme.bgSurface,
              disabled && ns.opacity50,
            ]}
          >
            {key === BACKSPACE ? (
              <Icon name="Delete" size={26} color={theme.textSecondary.color} />
            ) : (
              <Text style={[styles.digit, theme.textPrimary]}>{key}</Text>
            )}
          </Pressable>
        ) : (
          <View key="empty" style={styles.gap} />
        ),
      )}
    </View>
  );
}

const KEY_SIZE = 72;

const styles = StyleSheet.create({
  pad: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', width: 280, rowGap: 12 },
  key: {
    width: KEY_SIZE,
    height: KEY_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: KEY_SIZE / 2,
  },
  gap: { width: KEY_SIZE },
  digit: { fontSize: 26, fontWeight: '600' },
});
