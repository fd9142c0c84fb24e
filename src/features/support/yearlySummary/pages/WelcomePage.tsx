/*
 * Opens the summary with a headline, a hero card for the revenue tier the business has reached,
 * and three short totals. The tier comes ready from the helpers, which derive it from the same
 * total revenue that the card prints below the description. Parts enter one after another through
 * growing delays: headline at 200, text at 400, card at 500 and totals at 700.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Reveal } from '@/ui/layout/Reveal';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';
import { HERO_TINT, HeroCaption, HeroCard, HeroTitle } from './HeroCard';
import { IconCircle, PageFrame, StatCard, type SummaryPageProps } from './pageParts';

/**
 * Keyed by the id of a revenue tier. An id without an entry gets the trophy, so a new tier still
 * draws an icon.
 */
const TIER_ICONS: Record<string, IconName> = {
  starter: 'Medal',
  rising: 'Crown',
  established: 'Gem',
  champion: 'Trophy',
};

const { gray, primary } = colors;

export function WelcomePage({ data, helpers, containerWidth, isTablet }: SummaryPageProps) {
  // Money is shown in the short form here, so a revenue of 1,150,000 reads ₺1.2M, while the
  // revenue page gives the full amount.
  const { currentTier: tier, formatNumber, formatCurrencyShort } = helpers;
  // Both headline lines share these props and differ in colour alone. The const assertion keeps
  // "center" a literal type, which a plain object would widen to string.
  const headline = { size: isTablet ? 36 : 28, align: 'center', style: styles.headline } as const;
  const stat = { isTablet, iconSize: isTablet ? 16 : 14 };
  return (
    <PageFrame width={containerWidth} isTablet={isTablet}>
      <Reveal duration={600} style={[ns.itemsCenter, ns.gap2]}>
        <View style={[styles.pill, { backgroundColor: gray[900] }]}>
          <Icon name="Sparkles" size={isTablet ? 14 : 12} color={lightTheme.primaryText} />
          {/* Written in capitals, because a text transform would drop the dot of the İ. */}
          <AppText variant="caption" weight="bold" tone="inverse">
            {helpers.currentYear - 1} ÖZETİ
          </AppText>
        </View>
        <Reveal moving="down" delay={200}>
          <AppText {...headline} color={gray[800]}>
            Lezzet Dolu
          </AppText>
          <AppText {...headline} color={primary[500]}>
            Bir Yıl.
          </AppText>
        </Reveal>
        <Reveal moving="down" delay={400} style={ns.wFull}>
          <AppText size={isTablet ? 14 : 12} tone="secondary" align="center">
            Restoranınızın en iyi anlarına, en çok satanlarına ve gizli cevherlerine derinlemesine bir bakış.
          </AppText>
        </Reveal>
      </Reveal>
      <HeroCard moving="up" delay={500} duration={600}>
        <View style={styles.glow} />
        <IconCircle icon={TIER_ICONS[tier.id] ?? 'Trophy'} size={isTablet ? 36 : 28} background={HERO_TINT} />
        <HeroTitle size={isTablet ? 20 : 16} text={tier.title} />
        <HeroCaption text={tier.description} />
        <View style={[styles.pill, ns.mt1, { backgroundColor: HERO_TINT }]}>
          <AppText size={isTablet ? 16 : 14} weight="bold" color={primary[400]}>
            {formatCurrencyShort(data.totalRevenue)}
          </AppText>
        </View>
      </HeroCard>
      <Reveal moving="up" delay={700} style={[ns.row, ns.gap2]}>
        <StatCard {...stat} icon="Receipt" value={formatNumber(data.totalOrderCount)} label="Sipariş" />
        <StatCard {...stat} icon="Users" value={formatNumber(data.totalGuestCount)} label="Misafir" />
        <StatCard {...stat} icon="Tag" value={formatCurrencyShort(data.totalDiscount)} label="İndirim" />
      </Reveal>
    </PageFrame>
  );
}

/**
 * The pill has no background of its own, so both places that use it add one. The glow is a circle
 * 220 high that starts 130 above the card, so its lowest 90 show inside and the card's hidden
 * overflow cuts off the rest. It is the card's first child and therefore lies behind the icon and
 * texts.
 */
const styles = StyleSheet.create({
  pill: { ...ns.rowCenter, ...ns.roundedFull, gap: 6, paddingVertical: 5, paddingHorizontal: 14 },
  headline: { fontWeight: '900' },
  glow: {
    ...ns.roundedFull,
    position: 'absolute',
    top: -130,
    width: 220,
    height: 220,
    backgroundColor: 'rgba(238,64,60,0.08)',
  },
});
