/*
 * Draws a legend of four entries, for occupied, empty, overdue and locked tables, each with its
 * number of tables. Counts and colours come from one hook that is fed the same shown tables as the
 * grid, so the numbers match the cards on view.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useTableCounts } from '../planData/useTableCounts';
import { useShownTables } from '../tableStore';

/** The legend of the state colours, with the counts for the tables shown. */
export const TableInfoBar = memo(function TableInfoBar() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // The empty state takes no colour from here: its hollow dot uses the theme's muted text colour.
  const { tableCounts: counts, tableColors: colors } = useTableCounts(useShownTables());
  const size = isTablet ? 12 : 10;
  return (
    <View style={[styles.bar, isTablet ? styles.tablet : styles.phone]}>
      <Legend dot="●" color={colors.general} text="Dolu Masa" count={counts.generalTableCount} size={size} />
      <Legend
        dot="○"
        color={theme.textMuted.color}
        text="Boş Masa"
        count={counts.emptyTableCount}
        size={size}
      />
      <Legend
        dot="●"
        color={colors.timeout}
        text="Süresi Geçen Masa"
        count={counts.timeOutTableCount}
        size={size}
      />
      <Legend dot="●" color={colors.locked} text="Kilitli Masa" count={counts.lockedTableCount} size={size} />
    </View>
  );
});

interface LegendProps {
  /**
   * The dot is hidden from screen readers, since the text already names the state that its colour
   * stands for.
   */
  dot: string;
  color: string;
  text: string;
  count: number;
  size: number;
}

/**
 * All props are strings and numbers, so a changed count redraws only its own entry.
 */
const Legend = memo(function Legend({ dot, color, text, count, size }: LegendProps) {
  return (
    <AppText variant="label" size={size}>
      <AppText variant="inherit" color={color} aria-hidden>
        {dot}
      </AppText>
      {` ${text} `}
      <AppText variant="inherit" weight="bold">{`(${count})`}</AppText>
    </AppText>
  );
});

/**
 * Entries that do not fit the width wrap onto another line.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 2, paddingTop: 10, paddingBottom: 4 },
  tablet: { columnGap: 14, paddingHorizontal: 16 },
  phone: { columnGap: 8, paddingHorizontal: 12 },
});
