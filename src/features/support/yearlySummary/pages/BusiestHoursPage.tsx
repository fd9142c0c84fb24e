/*
 * Shows when the business was busiest: a hero card for the peak day and hour, then a bar chart of
 * ticket counts per time slot. The slots and the peak come from the report data, while number
 * formats and bar heights come from the helpers. Both parts meet through the time slot label,
 * which finds the peak's count for the card and marks its column in the chart. Without slots an
 * empty page replaces everything; without a peak the chart is still drawn, but with no card, note
 * or highlighted column.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Reveal } from '@/ui/layout/Reveal';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { HERO_TINT, HeroCaption, HeroCard, HeroStats, HeroTitle } from './HeroCard';
import {
  EmptyPage,
  IconCircle,
  PageFrame,
  PageHeader,
  SectionHeader,
  type SummaryPageProps,
} from './pageParts';

/**
 * Limits the columns, not the scale: the helpers measure heights against the full list, so if the
 * busiest slot comes after the twelfth, no shown bar reaches 100%.
 */
const SHOWN_SLOTS = 12;
const { gray, primary } = colors;

export function BusiestHoursPage({ data, helpers, containerWidth, isTablet }: SummaryPageProps) {
  const slots = data.busiestHours ?? [];
  if (slots.length === 0) {
    return <EmptyPage width={containerWidth} icon="Clock" text="Henüz yoğun saat verisi bulunmuyor." />;
  }
  const peak = data.busiestDayAndHour;
  // Searches the full list and not just the shown columns, so the card can give a count for a peak
  // that has no column. With repeated labels the first match counts, and no match gives 0.
  const peakCount = slots.find(({ timeSlot }) => timeSlot === peak?.timeSlot)?.ticketCount ?? 0;
  // Labels may repeat, so the position identifies a column.
  const columns = slots.slice(0, SHOWN_SLOTS).map((slot, position) => ({ slot, position }));
  return (
    <PageFrame width={containerWidth} isTablet={isTablet}>
      <PageHeader
        icon="Clock"
        title="Yoğun Saatler"
        subtitle={`${helpers.currentYear - 1} yılının en yoğun zaman dilimleri`}
        isTablet={isTablet}
      />
      {peak && (
        <HeroCard badge={{ text: 'Zirve Noktası', icon: 'Zap' }}>
          <IconCircle icon="Clock" size={isTablet ? 28 : 22} background={HERO_TINT} />
          <HeroCaption text="Sihrin Gerçekleştiği An" />
          <HeroTitle size={isTablet ? 22 : 18} text={peak.dayName} />
          <AppText size={isTablet ? 15 : 13} weight="semibold" color={primary[400]}>
            Saat {peak.timeSlot}
          </AppText>
          <HeroStats
            left={{ label: 'Sipariş Sayısı', value: helpers.formatNumber(peakCount) }}
            right={{ label: 'Zaman Dilimi', value: helpers.getPeakHourInfo(), color: primary[400] }}
            isTablet={isTablet}
          />
        </HeroCard>
      )}
      <Reveal moving="up" delay={400} style={ns.gap2}>
        <SectionHeader icon="ChartBar" title="Saatlik Dağılım" isTablet={isTablet} />
        <View style={[styles.panel, { height: isTablet ? 140 : 120 }]}>
          {columns.map(({ slot, position }) => (
            <SlotColumn
              key={position}
              {...slot}
              height={helpers.getHourlyBarHeight(slot)}
              isPeak={slot.timeSlot === peak?.timeSlot}
            />
          ))}
        </View>
        {peak && (
          <View style={styles.note}>
            <Icon name="Info" size={12} color={gray[500]} />
            <AppText variant="caption" style={ns.flex1}>
              {peak.dayName} günü saat {peak.timeSlot} en karlı zaman diliminiz.
            </AppText>
          </View>
        )}
      </Reveal>
    </PageFrame>
  );
}

interface SlotColumnProps {
  timeSlot: string;
  ticketCount: number;
  /** A percentage of the column. */
  height: number;
  /**
   * True for several columns at once if they share the peak's label.
   */
  isPeak: boolean;
}

/**
 * The bubble's bottom offset and the bar's height are the same percentage of the same parent, so
 * the count rests on top of the bar. The label sits outside that parent and takes no part in the
 * percentage.
 */
function SlotColumn({ timeSlot, ticketCount, height, isPeak }: SlotColumnProps) {
  // Lower bars are fainter: a height of 15 gives an opacity of 0.15 * 0.6 + 0.2 = 0.29, and a
  // height of 100 gives 0.8. The peak bar gets no opacity, so it stays solid and stands out even
  // beside another bar of full height.
  const look = isPeak ? styles.peakBar : { opacity: (height / 100) * 0.6 + 0.2 };
  return (
    <View style={[ns.flex1, ns.gap1]}>
      <View style={[ns.flex1, ns.itemsCenter, ns.justifyEnd]}>
        {isPeak && (
          <View style={[styles.bubbleRow, { bottom: `${height}%` }]}>
            <AppText size={10} weight="bold" tone="inverse" style={styles.bubble}>
              {ticketCount}
            </AppText>
          </View>
        )}
        <View style={[styles.bar, look, { height: `${height}%` }]} />
      </View>
      <View style={isPeak && styles.peakLabel}>
        <AppText
          size={8}
          lines={1}
          align="center"
          tone={isPeak ? 'accent' : 'secondary'}
          weight={isPeak ? 'bold' : 'regular'}
        >
          {timeSlot}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The peak style has to follow the bar style in the style list, since its width of 14 replaces the
 * base width of 10.
 */
const styles = StyleSheet.create({
  // The top padding leaves room for the bubble above the tallest bar.
  panel: {
    flexDirection: 'row',
    padding: 6,
    paddingTop: 26,
    borderRadius: radius.card,
    backgroundColor: gray[50],
  },
  bar: { width: 10, minHeight: 6, borderRadius: 7, backgroundColor: primary[500] },
  peakBar: { width: 14, borderWidth: 2, borderColor: 'rgba(238,64,60,0.3)' },
  // Bold text needs more room than a phone's column has.
  peakLabel: { marginHorizontal: -2 },
  // Wider than its column, so that a long count does not wrap.
  bubbleRow: { position: 'absolute', left: -20, right: -20, alignItems: 'center', paddingBottom: 3 },
  bubble: {
    paddingVertical: 1,
    paddingHorizontal: 5,
    borderRadius: radius.small,
    backgroundColor: gray[900],
  },
  note: { ...ns.rowCenter, gap: 6, padding: 10, borderRadius: radius.control, backgroundColor: primary[50] },
});
