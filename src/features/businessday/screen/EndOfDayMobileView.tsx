/*
 * Lays out the business day screen for phones, as one scrolling column of actions, period cards
 * and pager. The whole `day` object is passed down, so each part picks the state and handlers it
 * needs and nothing is kept here. Each period gets a card with its start, end and working time.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Cycle } from '@/data/workPeriods/workPeriodTypes';
import { Spinner } from '@/ui/feedback/Spinner';
import { Card } from '@/ui/layout/Card';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { CycleCardSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { isCancelled } from '../cycleRules';
import { calculateElapsedTime, formatDate } from '../cycleTimes';
import { Divider } from '../Divider';
import { CancelCycleButton } from './CancelCycleButton';
import { DayActions } from './DayActions';
import { LabelledValue } from './LabelledValue';
import { type EndOfDayLayoutProps, TITLE } from './layoutProps';
import { NoCycles } from './NoCycles';
import { Pager } from './Pager';

export function EndOfDayMobileView(day: EndOfDayLayoutProps) {
  const header = (
    <ScreenHeader title={TITLE} onBack={day.onBackPress}>
      {day.isRefreshing ? <Spinner /> : null}
    </ScreenHeader>
  );
  return (
    <Screen header={header}>
      <ScrollView contentContainerStyle={[ns.p3, ns.gap3]} showsVerticalScrollIndicator={false}>
        <DayActions {...day} />
        <CycleCards {...day} />
        <Pager {...day} />
      </ScrollView>
    </Screen>
  );
}

/**
 * Loading is tested before the empty list, otherwise the empty message would show before the first
 * periods arrive.
 */
function CycleCards(day: EndOfDayLayoutProps) {
  if (day.loading) return <CycleCardSkeleton count={4} />;
  if (day.cycles.length === 0) return <NoCycles {...day} />;
  // The start date stands in as the key for a period without an id.
  return day.cycles.map((cycle) => <CycleCard key={cycle.id ?? cycle.startDate} cycle={cycle} day={day} />);
}

/**
 * Cancelled periods stay in the list, but with faded values and the screen's background colour.
 * The cancel button decides for itself whether to appear, so its wrapper may be empty.
 */
function CycleCard({ cycle, day }: { cycle: Cycle; day: EndOfDayLayoutProps }) {
  const theme = useThemeTokens();
  const { startDate, endDate, status } = cycle;
  const isFaded = isCancelled(cycle);
  return (
    <Card style={[ns.gap2h, isFaded && theme.bgScreen]}>
      <LabelledValue label="Gün Başı Tarihi" value={formatDate(startDate)} isFaded={isFaded} />
      <Divider />
      <LabelledValue label="Gün Sonu Tarihi" value={formatDate(endDate)} isFaded={isFaded} />
      <Divider />
      <LabelledValue
        label="Toplam Çalışma Süresi"
        value={calculateElapsedTime(startDate, endDate, status)}
        isFaded={isFaded}
      />
      <View style={styles.cancel}>
        <CancelCycleButton cycle={cycle} day={day} />
      </View>
    </Card>
  );
}

/**
 * Lies over the card's corner and takes no space in the column, so cards with and without the
 * button keep the same layout.
 */
const styles = StyleSheet.create({ cancel: { position: 'absolute', top: 6, right: 6 } });
