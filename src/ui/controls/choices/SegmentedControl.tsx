/*
 * Renders options as a radio group of `AppPressable` segments, with the active one filled and its
 * text in the inverse tone. The choice lives in the parent: a press sends the option's value to
 * `onChange`, and a later render with the new `value` moves the fill.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';

interface SegmentedControlProps<Value> {
  options: readonly { value: Value; text: string }[];
  /** No segment is active when no option has this value. */
  value: Value | undefined;
  /** Called for the active segment too. */
  onChange: (value: Value) => void;
  /** The accessible name of the group. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

export function SegmentedControl<Value extends string | number | boolean>({
  options,
  value,
  onChange,
  label,
  style,
}: SegmentedControlProps<Value>) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.track, theme.divider, style]} role="radiogroup" aria-label={label}>
      {options.map((option) => {
        // An undefined `value` matches none of the usual options, so the group can start without a
        // choice. `isSelected` becomes the checked state because the role is `radio`. The key
        // below is the value as a string, so no two options may read the same as strings.
        const isActive = option.value === value;
        return (
          <AppPressable
            key={String(option.value)}
            onPress={() => onChange(option.value)}
            role="radio"
            isSelected={isActive}
            style={[styles.segment, isActive && primaryFill]}
          >
            <AppText
              variant="label"
              align="center"
              lines={2}
              weight={isActive ? 'semibold' : 'regular'}
              tone={isActive ? 'inverse' : 'default'}
            >
              {option.text}
            </AppText>
          </AppPressable>
        );
      })}
    </View>
  );
}

/**
 * Subtracting the track's padding of 2 from its radius keeps the inner corners parallel to the
 * outer ones; change both numbers together. Segments grow from the width of their text, so they
 * are not necessarily equally wide.
 */
const styles = StyleSheet.create({
  track: { flexDirection: 'row', gap: 2, padding: 2, borderRadius: radius.control },
  segment: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderRadius: radius.control - 2,
  },
});
