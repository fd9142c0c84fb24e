/*
 * Draws the same choices as the phone layout, but as one track of joined segments in which the
 * selected one looks raised. The dates stand in a pill next to the track and move to a separate
 * line when space runs out. Selection and callbacks come from the parent with each choice.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { PeriodChoice, PeriodRowProps } from './periodChoice';

/** The tablet layout: the dates in a pill beside a segmented control. */
export function PeriodSegments({ dateString, periods, calendar }: PeriodRowProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const isDark = useIsDark();
  // The dark scheme needs its own pair of greys: the raised segment is gray 700 on a gray 900
  // track. The light scheme uses the theme's surfaces.
  const raised = [theme.borderMedium, isDark ? styles.raisedDark : theme.bgSurface];
  // Both states keep the hairline border of `segment`, and `flat` only makes it transparent, so
  // selecting a segment does not shift its content.
  const boxOf = ({ isSelected }: PeriodChoice) => [styles.segment, isSelected ? raised : styles.flat];
  // Only the periods get `wide`, so they share the track equally while the calendar segment stays
  // as narrow as its icon allows. A long period name shrinks to at most 80% of its size to stay on
  // one line.
  return (
    <View style={styles.row}>
      <View style={[styles.pill, theme.bgSurfaceSecondary]}>
        <AppText variant="label" weight="semibold" tone="default" lines={1}>
          {dateString || '—'}
        </AppText>
      </View>
      <View style={[styles.track, isDark ? styles.trackDark : theme.bgSurfaceSecondary]}>
        {periods.map((period) => (
          <AppPressable
            key={period.text}
            onPress={period.select}
            isSelected={period.isSelected}
            style={[boxOf(period), styles.wide]}
          >
            <AppText
              variant="label"
              weight={period.isSelected ? 'semibold' : 'regular'}
              tone="default"
              lines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.8}
            >
              {period.text}
            </AppText>
          </AppPressable>
        ))}
        <AppPressable
          onPress={calendar.select}
          label={calendar.text}
          isSelected={calendar.isSelected}
          style={boxOf(calendar)}
        >
          <Icon name="Calendar" size={18} color={calendar.isSelected ? tones.accent : tones.default} />
        </AppPressable>
      </View>
    </View>
  );
}

/**
 * The track asks for 360 points. If the pill, the 12 point gap and those 360 do not fit side by
 * side, the track wraps and grows to fill the next line. The segments' radius is 2 less than the
 * track's, matching its padding, so the corners run parallel.
 */
const styles = StyleSheet.create({
  // On an upright tablet a range of days takes a line of its own.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 8 },
  pill: { paddingVertical: 10, paddingHorizontal: 14, borderRadius: radius.pill },
  track: {
    flexGrow: 1,
    flexBasis: 360,
    flexDirection: 'row',
    gap: 2,
    padding: 2,
    borderRadius: radius.control,
  },
  segment: {
    minWidth: 48,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.control - 2,
  },
  wide: { flex: 1 },
  flat: { borderColor: 'transparent' },
  trackDark: { backgroundColor: colors.gray[900] },
  raisedDark: { backgroundColor: colors.gray[700] },
});
