/*
 * Presents the year's totals: revenue in a hero card, then orders, guests, discount and average
 * table time in two rows of two cards. Values go from the report data through the helpers'
 * formatters, except the table time, which the helpers have already turned into minutes. The hero
 * card enters first, and the rows follow at a delay of 400.
 */
import { StyleSheet, View } from 'react-native';
import { Reveal } from '@/ui/layout/Reveal';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';
import { HeroCaption, HeroCard, HeroTitle } from './HeroCard';
import { IconCircle, PageFrame, PageHeader, StatCard, type SummaryPageProps } from './pageParts';

export function RevenuePage({ data, helpers, containerWidth, isTablet }: SummaryPageProps) {
  // The formatters can be taken off the helpers object because they are closures and do not use
  // "this". Minutes are 0 when the duration could not be read or is under a minute, and the card
  // then shows a dash; 125 is shown as "125 dk".
  const { formatCurrency, formatNumber, averageTableDuration: minutes } = helpers;
  // Props shared by the four stat cards, so that their sizes stay alike.
  const stat = { isTablet, iconSize: isTablet ? 18 : 15 };
  return (
    <PageFrame width={containerWidth} isTablet={isTablet}>
      <PageHeader
        icon="ChartBar"
        title="Detaylı İstatistikler"
        subtitle="Yılın genel performans göstergeleri"
        isTablet={isTablet}
      />
      <HeroCard>
        <IconCircle
          icon="TrendingUp"
          size={isTablet ? 28 : 22}
          color={lightTheme.primaryText}
          background={colors.primary[500]}
        />
        <HeroTitle size={isTablet ? 28 : 22} text={formatCurrency(data.totalRevenue)} />
        <HeroCaption text="Toplam Ciro" />
        <View style={styles.divider} />
        <HeroCaption text="Yıl boyunca elde edilen toplam gelir" />
      </HeroCard>
      <Reveal moving="up" delay={400} style={ns.gap2}>
        <View style={[ns.row, ns.gap2]}>
          <StatCard {...stat} icon="Receipt" value={formatNumber(data.totalOrderCount)} label="Sipariş" />
          <StatCard {...stat} icon="Users" value={formatNumber(data.totalGuestCount)} label="Müşteri" />
        </View>
        <View style={[ns.row, ns.gap2]}>
          <StatCard {...stat} icon="Tag" value={formatCurrency(data.totalDiscount)} label="İndirim" />
          <StatCard
            {...stat}
            icon="Clock"
            value={minutes > 0 ? `${minutes} dk` : '-'}
            label="Ort. Masa Süresi"
          />
        </View>
      </Reveal>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  divider: { width: 40, height: 2, marginVertical: 2, backgroundColor: colors.primary[500] },
});
