/*
 * Builds the header of a card, with icon, name, detail and amount, and leaves the opening to
 * `ExpandableCard`. The caller holds the state: `isExpanded`, `onToggle` and the children go
 * through unchanged in `card`, and of these only `isExpanded` is read here, to colour the header.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ExpandableCard } from '@/ui/layout/ExpandableCard';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatCurrency } from './columns';

interface ExpandableTotalCardProps {
  icon: IconName;
  /** The icon's colour while the card is closed. */
  iconColor?: string;
  name: string | undefined;
  detail: string;
  /**
   * `formatCurrency` turns it into text; a missing value or a word shows as ₺0,00.
   */
  amount: unknown;
  isExpanded: boolean;
  onToggle: () => void;
  children?: ReactNode;
}

/** The sales total of an employee or a department, which opens to its details. */
export function ExpandableTotalCard({
  icon,
  iconColor,
  name,
  detail,
  amount,
  ...card
}: ExpandableTotalCardProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // Being open wins over the caller's colour, which in turn wins over the subtle tone.
  const color = card.isExpanded ? colors.primary[500] : (iconColor ?? tones.subtle);
  const header = (
    <>
      <View style={[styles.tile, theme.bgSurfaceSecondary]}>
        <Icon name={icon} size={18} color={color} />
      </View>
      <NameAndAmount amount={<AppText weight="bold">{formatCurrency(amount)}</AppText>}>
        <AppText weight="bold" tone={card.isExpanded ? 'accent' : 'default'}>
          {name}
        </AppText>
        <AppText variant="caption">{detail}</AppText>
      </NameAndAmount>
    </>
  );
  return <ExpandableCard header={header} testID="report-total-card" {...card} />;
}

/** The amount moves to the next line instead of squeezing a long name. */
export const NameAndAmount = ({ amount, children }: { amount: ReactNode; children: ReactNode }) => (
  <View style={styles.texts}>
    <View style={styles.name}>{children}</View>
    {amount}
  </View>
);

/**
 * The wrap goes by natural widths: in a row of 200, a name of 150, the gap of 8 and an amount of
 * 60 need 218, so the amount wraps. `flexShrink` lets a name wider than the whole row break.
 */
const styles = StyleSheet.create({
  tile: { ...ns.center, ...ns.roundedLg, width: 34, height: 34 },
  texts: { ...ns.rowCenterWrap, flex: 1, columnGap: 8, rowGap: 2 },
  name: { flexGrow: 1, flexShrink: 1, gap: 2 },
});
