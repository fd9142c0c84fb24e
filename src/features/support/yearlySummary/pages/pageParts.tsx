/*
 * Holds the building blocks that the summary pages share: the scrolling frame, the empty state,
 * headers, icon circles and stat cards, as well as the props a page receives. A page passes its
 * container width to either the frame or the empty state, so it keeps the same width with and
 * without data. The blocks are stateless and draw the strings they are given.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { YearlySummary } from '@/data/reports/yearlySummary';
import { AppText } from '@/ui/controls/AppText';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Reveal } from '@/ui/layout/Reveal';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import type { SummaryHelpers } from '../summaryHelpers';

/**
 * The width is set explicitly on the page's outer view, so a page does not size itself by its
 * content. The helpers should be built from the same data, since pages combine values from both.
 */
export interface SummaryPageProps {
  data: YearlySummary;
  helpers: SummaryHelpers;
  containerWidth: number;
  isTablet: boolean;
}

/**
 * Adds the device flag to a block's own props; the blocks use it to choose between two fixed
 * sizes.
 */
type Sized<Props> = Props & { isTablet: boolean };

const { gray, primary } = colors;

/** The column of a page. It scrolls only where the screen is too low for it. */
export const PageFrame = ({ width, isTablet, children }: Sized<{ width: number; children: ReactNode }>) => (
  <ScrollView
    nestedScrollEnabled
    showsVerticalScrollIndicator={false}
    tabIndex={0}
    style={{ width }}
    contentContainerStyle={[ns.grow, ns.justifyCenter, isTablet ? [ns.p5, ns.gap4] : [ns.p3, ns.gap3]]}
  >
    {children}
  </ScrollView>
);

/**
 * Replaces PageFrame when a page has nothing to show. It grows to fill the height and does not
 * scroll.
 */
export const EmptyPage = ({ width, icon, text }: { width: number; icon: IconName; text: string }) => (
  <View style={[ns.grow, { width }]}>
    <EmptyState icon={icon} title={text} />
  </View>
);

interface IconCircleProps {
  icon: IconName;
  size: number;
  color?: string;
  background?: string;
}

/**
 * The size is that of the icon, and the circle is twice as wide: an icon of 14 sits in a circle of
 * 28.
 */
export const IconCircle = ({
  icon,
  size,
  color = primary[500],
  background = primary[50],
}: IconCircleProps) => (
  <View
    style={[ns.center, ns.roundedFull, { width: size * 2, height: size * 2, backgroundColor: background }]}
  >
    <Icon name={icon} size={size} color={color} />
  </View>
);

type PageHeaderProps = Sized<{ icon: IconName; title: string; subtitle: string }>;

/**
 * Has its own entrance without a delay, so it starts ahead of the hero cards and lists that pages
 * delay by 200 or more.
 */
export const PageHeader = ({ icon, title, subtitle, isTablet }: PageHeaderProps) => (
  <Reveal style={[ns.itemsCenter, ns.gap0h]}>
    <IconCircle icon={icon} size={isTablet ? 16 : 14} />
    <AppText isHeading size={isTablet ? 20 : 17} weight="bold" align="center">
      {title}
    </AppText>
    <AppText variant="caption" align="center">
      {subtitle}
    </AppText>
  </Reveal>
);

export const SectionHeader = ({ icon, title, isTablet }: Sized<{ icon: IconName; title: string }>) => (
  <View style={[ns.rowCenter, ns.gap1h]}>
    <Icon name={icon} size={isTablet ? 14 : 12} color={gray[500]} />
    <AppText size={isTablet ? 14 : 12} weight="semibold">
      {title}
    </AppText>
  </View>
);

/**
 * The value is a finished string, so a caller can pass a dash as easily as a formatted number. The
 * icon size is separate from the device flag because pages with three cards in a row use smaller
 * icons than those with two.
 */
type StatCardProps = Sized<{ icon: IconName; iconSize: number; value: string; label: string }>;

/** Cards in one row share its width equally. */
export const StatCard = ({ icon, iconSize, value, label, isTablet }: StatCardProps) => (
  <View style={styles.statCard}>
    <IconCircle icon={icon} size={iconSize} />
    <AppText size={isTablet ? 18 : 15} weight="bold" align="center">
      {value}
    </AppText>
    <AppText variant="caption" align="center">
      {label}
    </AppText>
  </View>
);

/**
 * The flex of 1 is what divides a row equally, so the cards need a parent laid out as a row.
 */
const styles = StyleSheet.create({
  statCard: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 10,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: gray[200],
    backgroundColor: gray[50],
  },
});
