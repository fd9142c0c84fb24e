/*
 * Shows the cash desk's totals on a phone as a horizontal strip of cards, one per entry of
 * STATUS_SECTIONS. Each card reads its own list from caseStatus, lets summarizeSection add it up,
 * and prints the total above a legend of payment methods. The whole strip depends on the role's
 * right to see totals.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { CaseStatus, PaymentMethodTotal } from '@/data/cashDesk/caseTypes';
import { ChartLegend } from '@/ui/charts/ChartLegend';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { STATUS_SECTIONS, summarizeSection } from './statusSections';
import { useShowsTotals } from './useShowsTotals';

/** The phone's strip of status cards. */
export const CaseStatusSummaryInner = memo(({ caseStatus }: { caseStatus: CaseStatus | null }) => {
  // This is the component's one hook, so returning early skips no other hook and keeps their order
  // stable between renders.
  if (!useShowsTotals()) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      tabIndex={0}
      contentContainerStyle={styles.strip}
    >
      {STATUS_SECTIONS.map((section) => (
        <SummaryCardInner key={section.id} data={section} items={caseStatus?.[section.list]} />
      ))}
    </ScrollView>
  );
});

interface SummaryCardProps {
  data: (typeof STATUS_SECTIONS)[number];
  /**
   * Undefined until the status is there; summarizeSection then lists the default payment methods.
   */
  items?: PaymentMethodTotal[];
}

/**
 * The legend fills in a share of zero where summarizeSection gives none, which happens when the
 * total is not above zero. With amounts of 100 and -150 the total is -50, so both methods read %0.
 * The donut card passes the same entries on without that substitute.
 */
const SummaryCardInner = memo(({ data, items }: SummaryCardProps) => {
  const backgroundColor = useIsDark() ? data.iconBgDark : data.iconBgLight;
  const { total, methods } = summarizeSection(items);
  return (
    <Card style={styles.card} testID={`case-status-${data.id}`}>
      <View style={[ns.rowCenter, ns.gap2h, ns.mb1]}>
        <View style={[styles.tile, { backgroundColor }]}>
          <Icon name={data.icon} size={18} color={data.iconColor} />
        </View>
        <View style={ns.flex1}>
          <AppText variant="caption">{data.title}</AppText>
          <AppText variant="subtitle" weight="bold">{`${formatAmount(total)} TL`}</AppText>
        </View>
      </View>
      <ChartLegend entries={methods.map((method) => ({ ...method, note: method.note ?? '%0' }))} />
    </Card>
  );
});

const styles = StyleSheet.create({
  strip: { gap: 10, paddingTop: 12, paddingHorizontal: 12 },
  card: { width: 260, gap: 6, padding: 12 },
  tile: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
