/*
 * Ranks the best-selling products: the first one fills the hero card with its quantity, its
 * revenue and its lead over the second, and the rest follow as rows with bars measured against the
 * leader. The order of the report list decides the rank; nothing is sorted here. An empty list
 * gives an empty page, and a single product gives the hero card alone, without the lead and the
 * list.
 */
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/core/utils/amounts';
import type { YearlySummary } from '@/data/reports/yearlySummary';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Reveal } from '@/ui/layout/Reveal';
import { radius } from '@/ui/theme/radius';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';
import { HERO_TINT, HeroCaption, HeroCard, HeroStats, HeroTitle } from './HeroCard';
import {
  EmptyPage,
  IconCircle,
  PageFrame,
  PageHeader,
  SectionHeader,
  type SummaryPageProps,
} from './pageParts';

type Product = YearlySummary['topSellingProducts'][number];

/**
 * Counts the leader too, so at most four runners-up are listed.
 */
const SHOWN_PRODUCTS = 5;
const { gray, primary } = colors;

/** Keeps the server's ranking, even if a runner-up has sold more than the leader. */
export function TopProductsPage(page: SummaryPageProps) {
  const { data, helpers, containerWidth, isTablet } = page;
  // On an empty list the leader is undefined, which the check below uses to choose the empty page.
  const [leader, ...runnersUp] = (data.topSellingProducts ?? []).slice(0, SHOWN_PRODUCTS);
  if (!leader)
    return <EmptyPage width={containerWidth} icon="Award" text="Henüz ürün satış verisi bulunmuyor." />;

  const [second] = runnersUp;
  // Places start at 0 and the leader holds rank 1, so the first runner-up gets rank 2. The rank
  // also serves as the row's key, which stays unique even if a product appears twice.
  const ranked = runnersUp.map((product, place) => ({ product, rank: place + 2 }));
  const year = helpers.currentYear - 1;
  return (
    <PageFrame width={containerWidth} isTablet={isTablet}>
      <PageHeader
        icon="Award"
        title="En Çok Satanlar"
        subtitle={`${year} yılının en popüler ürünleri`}
        isTablet={isTablet}
      />
      <HeroCard badge={{ text: '#1' }}>
        <IconCircle icon="Trophy" size={isTablet ? 28 : 22} background={HERO_TINT} />
        <HeroCaption text={`${year}'ün Yıldızı`} />
        <HeroTitle size={isTablet ? 20 : 16} text={leader.productName} />
        <HeroCaption text="Müşteriler buna doyamadı." />
        <HeroStats
          left={{ label: 'Satılan Adet', value: helpers.formatNumber(leader.totalQuantity) }}
          right={{ label: 'Ciro', value: helpers.formatCurrency(leader.totalAmount), color: primary[500] }}
          isTablet={isTablet}
        />
        {second && (
          <View style={styles.chip}>
            <Icon name="TrendingUp" size={12} color={primary[500]} />
            <AppText variant="caption" color={primary[300]}>
              2. sıradakinden %{leadPercentage(leader, second)} daha fazla sattı
            </AppText>
          </View>
        )}
      </HeroCard>
      {second && (
        <Reveal moving="up" delay={400} style={ns.gap2}>
          <SectionHeader icon="List" title="Hit Listesi" isTablet={isTablet} />
          {ranked.map((entry) => (
            <RunnerUp key={entry.rank} {...page} {...entry} leader={leader} />
          ))}
        </Reveal>
      )}
    </PageFrame>
  );
}

/** Halves are rounded away from zero. */
function leadPercentage({ totalQuantity: first }: Product, { totalQuantity: second }: Product): number {
  // A second quantity of 0 would make the division below infinite or NaN, so the lead is given as
  // 0.
  if (!second) return 0;
  // Quantities of 150 and 120 give 30 * 100 / 120 = 25. The result is negative when the second
  // product has sold more: 175 against 200 gives -12.5. Math.round alone would turn that into -12,
  // so the sign is set aside and put back, which gives -13.
  const lead = ((first - second) * 100) / second;
  return Math.sign(lead) * Math.round(Math.abs(lead));
}

interface RunnerUpProps extends SummaryPageProps {
  product: Product;
  leader: Product;
  rank: number;
}

/**
 * Ranks missing here, 4 and 5, fall back to a light gray circle with a gray number in place of the
 * light text.
 */
const RANK_FILLS: Record<number, string> = { 2: gray[400], 3: gray[500] };

/**
 * The bar's opacity falls by 0.15 per rank, from 1 at rank 2 to 0.55 at rank 5. A larger number of
 * shown products would bring it down to 0.1 at rank 8 and below zero at rank 9.
 */
function RunnerUp({ product, leader, rank, helpers, isTablet }: RunnerUpProps) {
  // A runner-up with 30 sales against the leader's 40 gets a bar of 75%. The share can exceed 100
  // because the ranking need not follow quantity, so the width is clamped below. A leader without
  // sales gives 0 and avoids a division by zero.
  const share = leader.totalQuantity ? (product.totalQuantity / leader.totalQuantity) * 100 : 0;
  const fill = RANK_FILLS[rank];
  const avatarSize = isTablet ? 36 : 30;
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      <View style={[styles.rank, { backgroundColor: fill ?? gray[200] }]}>
        <AppText size={11} weight="bold" color={fill ? lightTheme.primaryText : gray[500]}>
          {rank}
        </AppText>
      </View>
      <View style={[styles.avatar, { width: avatarSize, height: avatarSize }]}>
        <AppText variant="caption" weight="bold" tone="accent">
          {helpers.getProductInitials(product)}
        </AppText>
      </View>
      <View style={[ns.flex1, ns.gap1]}>
        <View style={[ns.rowCenter, ns.gap2]}>
          <AppText variant="detail" tone="default" weight="semibold" lines={1} style={[ns.flex1, ns.lh18]}>
            {product.productName}
          </AppText>
          <AppText variant="caption">{helpers.formatNumber(product.totalQuantity)} adet</AppText>
        </View>
        <View style={styles.track}>
          <View style={[styles.bar, { width: `${clamp(share, 0, 100)}%`, opacity: 1 - 0.15 * (rank - 2) }]} />
        </View>
      </View>
    </View>
  );
}

/**
 * The track hides its overflow so that the square-cornered bar inside takes on the track's rounded
 * ends.
 */
const styles = StyleSheet.create({
  chip: {
    ...ns.rowCenter,
    gap: 6,
    marginTop: 6,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: radius.pill,
    backgroundColor: HERO_TINT,
  },
  rank: { ...ns.center, width: 22, height: 22, borderRadius: radius.pill },
  avatar: { ...ns.center, borderRadius: radius.small, backgroundColor: primary[50] },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: gray[200] },
  bar: { height: 4, backgroundColor: primary[500] },
});
