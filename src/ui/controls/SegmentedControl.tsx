/*
 * Shows a row of options of which at most one should be active, announced as a radio group. The
 * parent owns the value: a press reports the option's value through `onChange`, and the highlight
 * moves once `value` comes back changed.
 */
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { primaryFill } from '../theme/primaryFill';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface SegmentedControlProps<Value> {
  options: readonly { value: Value; text: string }[];
  /** None of the segments is active when no option has this value. */
  value: Value | undefined;
  /** Called for the active segment too. */
  onChange: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
}

export function SegmentedControl<Value extends string | number | boolean>({
  options,
  value,
  onChange,
  style,
}: SegmentedControlProps<Value>) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.track, theme.divider, style]} role="radiogroup">
      {options.map((option) => {
        // Strict comparison, so the number 1 does not match the text "1". The key below is the
        // value as a string, however, so the options must also differ as strings: `true` and
        // "true" in one list would clash.
        const isActive = option.value === value;
        return (
          <Pressable
            key={String(option.value)}
            onPress={() => onChange(option.value)}
            role="radio"
            aria-checked={isActive}
            style={[styles.segment, isActive && primaryFill]}
          >
            <Text
              numberOfLines={2}
              style={[
                ns.textSm,
                ns.textCenter,
                isActive ? [ns.fontSemibold, theme.textInverse] : theme.textPrimary,
              ]}
            >
              {option.text}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The segment's radius is the track's radius less its padding, 10 - 2 = 8, so the two curves run
 * parallel. Segments start from the width of their own text and share what is left, so a longer
 * text gets a wider segment.
 */
const styles = StyleSheet.create({
  track: { flexDirection: 'row', gap: 2, padding: 2, borderRadius: 10 },
  segment: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderRadius: 8,
  },
});
