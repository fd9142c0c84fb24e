/*
 * Draws the selectable cards of the setup screens and the detail lines inside them. SetupCard
 * picks the tile or the row style sheet by device type; both have the same keys, so the markup is
 * written once. Selection changes the colours and the corner badge, while a busy card shows a
 * spinner in place of its icon. Props that SetupCard does not take out itself go on to Card, and
 * the children land in the details area, for which CardLine draws one line.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface SetupCardProps {
  icon: IconName;
  title: string;
  /** Shown after the title. */
  mark?: string;
  /** Shown in the corner while the card is not selected. */
  badge?: ComponentProps<typeof Badge>;
  isSelected?: boolean;
  /**
   * Changes only the background and the opacity and is not passed to Card, so a dimmed card still
   * needs disabled to refuse presses.
   */
  isDimmed?: boolean;
  /** For the card that creates something. */
  isDashed?: boolean;
  /**
   * Swaps the icon for a spinner of the same colour. Like isDimmed it stays here and does not
   * block presses.
   */
  isBusy?: boolean;
  disabled?: boolean;
  onPress: () => void;
  children?: ReactNode;
}

/**
 * Has the shape of Badge props, so it can take the place of the caller's badge. The const
 * assertion keeps its values from widening to plain strings.
 */
const SELECTED = { icon: 'Check', text: 'Seçili', tone: 'accent' } as const;

/** A branch or a terminal. On phones it is a low row, so that several fit on the screen. */
export function SetupCard({
  icon,
  title,
  mark,
  badge,
  isDimmed,
  isDashed,
  isBusy,
  children,
  ...card
}: SetupCardProps) {
  const theme = useThemeTokens();
  const layout = useDeviceType().isTablet ? tile : row;
  // Read from the rest props instead of being taken out above, so that Card still receives it in
  // the spread.
  const { isSelected } = card;
  // The selected mark wins over the caller's badge. With neither, the value is undefined and no
  // badge is drawn.
  const cornerBadge = isSelected ? SELECTED : badge;
  // The symbol's background is the full primary colour when selected and a lighter one otherwise,
  // so the icon and the spinner switch colour with it.
  const symbolColor = isSelected ? theme.textInverse.color : theme.textAccentSecondary.color;
  return (
    <Card
      {...card}
      style={[
        layout.card,
        isDashed && [styles.dashed, theme.borderPrimary],
        isDimmed && [theme.bgSurfaceSubtle, ns.opacity70],
      ]}
    >
      <View style={[styles.symbol, layout.symbol, isSelected ? theme.bgPrimary : theme.bgPrimary50]}>
        {isBusy ? <Spinner color={symbolColor} /> : <Icon name={icon} size={24} color={symbolColor} />}
      </View>
      <View style={layout.texts}>
        <View style={styles.line}>
          <AppText variant="subtitle" lines={1} style={styles.text}>
            {title}
          </AppText>
          {mark ? <Badge text={mark} tone="info" /> : null}
        </View>
        <View style={layout.details}>{children}</View>
      </View>
      {cornerBadge && (
        <Badge
          {...cornerBadge}
          style={[layout.badge, ns.border, isSelected ? theme.borderPrimary : theme.borderDefault]}
        />
      )}
    </Card>
  );
}

/** A detail of a card, after an icon or a coloured dot. The default tone stays readable on a dimmed card. */
export function CardLine({ icon, text, dotColor }: { icon?: IconName; text: string; dotColor?: string }) {
  // Without an icon a dot is drawn, even if dotColor is missing; it then has no colour but still
  // takes its 8 points of width, so the texts stay aligned.
  const theme = useThemeTokens();
  return (
    <View style={styles.line}>
      {icon ? (
        <Icon name={icon} size={13} color={theme.textSubtle.color} />
      ) : (
        <View style={[styles.dot, { backgroundColor: dotColor }]} />
      )}
      <AppText variant="detail" tone="default" lines={1} style={styles.text}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * Shared by both layouts. In a line, maxWidth bounds the row and flexShrink lets a long text give
 * way to the mark or icon beside it.
 */
const styles = StyleSheet.create({
  dashed: { borderStyle: 'dashed' },
  symbol: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  text: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: radius.pill },
});

/**
 * The badge is taken out of the flow, so showing or hiding it does not move the centred content.
 */
const tile = StyleSheet.create({
  card: { flexGrow: 1, alignItems: 'center', gap: 12, paddingVertical: 24 },
  symbol: { width: 56, height: 56 },
  texts: { alignSelf: 'stretch', alignItems: 'center', gap: 8 },
  details: { alignSelf: 'stretch', alignItems: 'center', gap: 6 },
  badge: { position: 'absolute', top: 12, right: 12 },
});

/**
 * The texts take the width that the symbol and the gap leave. The badge reaches 8 points above the
 * card, so a parent that clips needs that much room.
 */
const row = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14, paddingHorizontal: 12 },
  symbol: { width: 44, height: 44 },
  texts: { flex: 1, gap: 4 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  // On the border, which leaves the full width to the name.
  badge: { position: 'absolute', top: -8, right: 12 },
});
