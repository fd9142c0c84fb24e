/*
 * Lays out the business day screen for tablets: a side panel with a summary of the active period,
 * and beside it the actions, a table of periods and the pager. The full `day` object goes to each
 * part, and the parts choose between skeleton, empty state and content themselves. The table is
 * built from plain rows, so the header and the rows must use the same column styles to line up.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Cycle } from '@/data/workPeriods/workPeriodTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { CycleListSkeleton, SidebarSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { isCancelled } from '../cycleRules';
import { calculateElapsedTime, formatDate } from '../cycleTimes';
import { Divider } from '../Divider';
import { CancelCycleButton } from './CancelCycleButton';
import { DayActions } from './DayActions';
import { LabelledValue } from './LabelledValue';
import type { EndOfDayLayoutProps } from './layoutProps';
import { NoCycles } from './NoCycles';
import { Pager } from './Pager';

/** The tablet layout. */
export function EndOfDayScreenView(day: EndOfDayLayoutProps) {
  // Theme colours are added to the static styles at render time, as they come from a hook.
  const theme = useThemeTokens();
  return (
    <Screen contentStyle={ns.row}>
      <View style={[styles.sidePanel, theme.bgSurface, theme.borderDefault]}>
        <SvgCloudLogo width={100} height={36} />
        <View style={[ns.flex1, ns.gap4]}>
          <DaySummary {...day} />
        </View>
        <Button kind="secondary" icon="ArrowLeft" text="Geri" onPress={day.onBackPress} />
      </View>
      <ScrollView
        style={ns.flex1}
        contentContainerStyle={[ns.p4, ns.gap3]}
        showsVerticalScrollIndicator={false}
      >
        <DayActions {...day} />
        <Card isPadded={false}>
          <View style={styles.header}>
            <AppText variant="label" style={styles.start}>
              Gün Başı Tarihi
            </AppText>
            <AppText variant="label" style={styles.wide}>
              Gün Sonu Tarihi
            </AppText>
            <AppText variant="label" style={styles.wide}>
              Toplam Çalışma Süresi
            </AppText>
            <View style={styles.cancel} />
          </View>
          <CycleRows {...day} />
        </Card>
        <Pager {...day} />
      </ScrollView>
    </Screen>
  );
}

/**
 * Falls back in steps: the active period, then the business date alone, then nothing. Loading
 * comes first, so a period that has not arrived yet is not taken for a missing one.
 */
function DaySummary({ loading, activeCycle, businessDate }: EndOfDayLayoutProps) {
  if (loading) return <SidebarSkeleton />;
  if (!activeCycle)
    return businessDate ? <LabelledValue label="Çalışma Günü" value={formatDate(businessDate)} /> : null;
  // An empty working time is shown as a dash here, so the label does not stand without a value.
  // The table cells have no such fallback.
  const { startDate, endDate, status } = activeCycle;
  return (
    <>
      <LabelledValue label="Gün başlama tarihi" value={formatDate(startDate)} />
      <Divider />
      <LabelledValue
        label="Toplam çalışma zamanı"
        value={calculateElapsedTime(startDate, endDate, status) || '-'}
      />
    </>
  );
}

/**
 * Skeleton, empty message and rows all appear below the same header, which stays in place while
 * the data changes.
 */
function CycleRows(day: EndOfDayLayoutProps) {
  if (day.loading) return <CycleListSkeleton count={6} />;
  if (day.cycles.length === 0) return <NoCycles {...day} />;
  // The start date serves as the key if a period has no id.
  return day.cycles.map((cycle) => <CycleRow key={cycle.id ?? cycle.startDate} cycle={cycle} day={day} />);
}

/**
 * The last cell is drawn even when CancelCycleButton renders nothing. Without it the other columns
 * would grow and no longer match the header, which keeps an empty cell for the same reason.
 */
function CycleRow({ cycle, day }: { cycle: Cycle; day: EndOfDayLayoutProps }) {
  const theme = useThemeTokens();
  // The end date and status are both handed to calculateElapsedTime, so a period that is still
  // open needs no separate case here.
  const { startDate, endDate, status } = cycle;
  // Faded by colour: half opacity would make the text too hard to read.
  const tone = isCancelled(cycle) ? 'subtle' : 'default';
  return (
    <View style={[styles.row, theme.borderDefault, isCancelled(cycle) && theme.bgScreen]}>
      <AppText tone={tone} style={styles.start}>
        {formatDate(startDate)}
      </AppText>
      <AppText tone={tone} style={styles.wide}>
        {formatDate(endDate)}
      </AppText>
      <AppText tone={tone} style={styles.wide}>
        {calculateElapsedTime(startDate, endDate, status)}
      </AppText>
      <View style={styles.cancel}>
        <CancelCycleButton cycle={cycle} day={day} />
      </View>
    </View>
  );
}

/**
 * The columns share the width as 3 + 4 + 4 + 1 = 12 parts. In a row 680 wide, 32 goes to padding
 * and 24 to three gaps, which leaves 624, or 52 per part: 156, 208, 208 and 52. The header and the
 * rows must keep the same gap and horizontal padding, or the columns shift against each other.
 */
const styles = StyleSheet.create({
  sidePanel: { width: '25%', gap: 32, padding: 20, borderRightWidth: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 55,
    paddingHorizontal: 16,
    borderTopWidth: 1,
  },
  start: { flex: 3 },
  wide: { flex: 4 },
  cancel: { flex: 1, alignItems: 'flex-end' },
});
