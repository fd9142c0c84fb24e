/*
 * Supplies the dark card with which summary pages present their main figure, along with the texts
 * and the pair of figures placed inside it. A page composes these parts as children of the card,
 * which stacks them in a centred column and animates them in together. The parts hold no state and
 * format nothing; sizes and finished strings come from the page.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Reveal } from '@/ui/layout/Reveal';
import type { RevealProps } from '@/ui/layout/revealProps';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';

const { gray, primary } = colors;

/** The brand colour as a faint background on the dark card. */
export const HERO_TINT = 'rgba(238,64,60,0.15)';

/**
 * Leaves out style because the card sets its own. The other entrance props are spread after the
 * defaults, so a caller's moving or delay replaces "down" or 200.
 */
interface HeroCardProps extends Omit<RevealProps, 'style'> {
  /** Shown in the top right corner. */
  badge?: { text: string; icon?: IconName };
}

/** The dark card that holds the main figure of a page. */
export const HeroCard = ({ badge, children, ...entrance }: HeroCardProps) => (
  <Reveal moving="down" delay={200} {...entrance} style={styles.card}>
    {children}
    {badge && (
      <View style={styles.badge}>
        {badge.icon && <Icon name={badge.icon} size={10} color={lightTheme.primaryText} />}
        <AppText size={10} weight="bold" tone="inverse">
          {badge.text}
        </AppText>
      </View>
    )}
  </Reveal>
);

export const HeroCaption = ({ text }: { text: string }) => (
  <AppText variant="detail" align="center" color="rgba(255,255,255,0.7)">
    {text}
  </AppText>
);

export const HeroTitle = ({ size, text }: { size: number; text: string }) => (
  <AppText size={size} weight="bold" tone="inverse" align="center">
    {text}
  </AppText>
);

/**
 * The label doubles as the React key in HeroStats, so the two labels must differ.
 */
interface Stat {
  label: string;
  value: string;
  color?: string;
}

/** Two figures side by side. */
export const HeroStats = ({ left, right, isTablet }: { left: Stat; right: Stat; isTablet: boolean }) => (
  <View style={styles.stats}>
    {[left, right].map(({ label, value, color }, index) => (
      <View key={label} style={[ns.flex1, ns.px1, index > 0 && styles.divided]}>
        <HeroCaption text={label} />
        <AppText size={isTablet ? 16 : 14} weight="bold" tone="inverse" color={color} align="center">
          {value}
        </AppText>
      </View>
    ))}
  </View>
);

/**
 * The card centres its children, so the stats row stretches itself to give its two halves the full
 * width. The badge is positioned absolutely and takes no room in the column. Hidden overflow cuts
 * off whatever reaches past the rounded edge, which the glow on the welcome page relies on.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 4,
    padding: 14,
    borderWidth: 2,
    borderRadius: radius.dialog,
    borderColor: primary[500],
    backgroundColor: gray[900],
    overflow: 'hidden',
  },
  badge: {
    ...ns.rowCenter,
    ...ns.roundedFull,
    ...primaryFill,
    position: 'absolute',
    top: 8,
    right: 8,
    gap: 3,
    paddingVertical: 3,
    paddingHorizontal: 7,
  },
  stats: { flexDirection: 'row', alignSelf: 'stretch', marginTop: 6 },
  divided: { borderLeftWidth: 1, borderColor: gray[700] },
});
