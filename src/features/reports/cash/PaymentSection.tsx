/*
 * Draws one section of the case report: a heading strip, a row per payment type and a total line.
 * A row with sub-payments can be pressed to show them beneath it, while the others are plain
 * lines. Which rows are open is owned by the parent and passed in as positions. A press travels up
 * from the row with its position, gets the section key here and reaches the parent's handler.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CaseSection, PaymentTypeTotal } from '@/data/reports/reportRecords';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { animateNextLayout } from '@/ui/layout/animateNextLayout';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatCurrency } from '../page/columns';
import { ReportSection } from '../page/ReportSection';
import { useTotalFill } from '../page/tints';
import { ValueRow } from '../page/ValueRow';
import { withPositions } from '../page/withPositions';
import type { PaymentSection } from './caseFigures';

/**
 * Used both for the icon and for the space that lines without an icon reserve, so changing it
 * keeps the amounts aligned.
 */
const CHEVRON_SIZE = 16;

interface PaymentSectionProps extends PaymentSection {
  /**
   * Positions of the open rows within this section. They refer to places in the list and not to
   * payment types, so a reordered list opens different rows.
   */
  expanded: number[];
  onToggle: (sectionKey: CaseSection, position: number) => void;
}

export const PaymentSectionInner = memo(
  ({ sectionKey, title, rows, total, expanded, onToggle }: PaymentSectionProps) => {
    const theme = useThemeTokens();
    const totalFill = useTotalFill();
    // Has a stable identity, and isExpanded is a plain boolean, so a toggle renders only the row
    // whose state changed.
    const toggleRow = useCallback(
      (position: number) => onToggle(sectionKey, position),
      [onToggle, sectionKey],
    );
    return (
      <ReportSection title={title}>
        <Card isPadded={false} testID={`case-${sectionKey}`}>
          <View style={[styles.line, styles.strip, theme.bgScreen]}>
            <AppText variant="caption" weight="semibold">
              Ödeme Türü
            </AppText>
            <AppText variant="caption" weight="semibold">
              Tutar
            </AppText>
          </View>
          {withPositions(rows).map(([row, position]) => (
            <PaymentRowInner
              key={position}
              row={row}
              position={position}
              isExpanded={expanded.includes(position)}
              onToggle={toggleRow}
            />
          ))}
          <View style={[styles.line, styles.row, theme.borderDefault, totalFill]}>
            <AppText weight="bold">Toplam</AppText>
            <AppText weight="bold" tone="accent">
              {total}
            </AppText>
          </View>
        </Card>
      </ReportSection>
    );
  },
);
PaymentSectionInner.displayName = 'PaymentSectionInner';

interface PaymentRowProps {
  row: PaymentTypeTotal;
  position: number;
  isExpanded: boolean;
  onToggle: (position: number) => void;
}

/**
 * The texts are built once and put either into a plain view or into a pressable with a chevron, so
 * both kinds of row look alike.
 */
const PaymentRowInner = memo(({ row, position, isExpanded, onToggle }: PaymentRowProps) => {
  const theme = useThemeTokens();
  const tones = useTones();
  const style = [styles.line, styles.row, theme.borderDefault];
  const texts = (
    <>
      <AppText variant="label" tone="default" style={ns.flex1}>
        {row.name}
      </AppText>
      <AppText variant="label" tone="default" weight="semibold">
        {formatCurrency(row.totalAmount)}
      </AppText>
    </>
  );
  // Missing and empty sub-payments are treated alike. The return has to stay below the hooks,
  // which must run in the same order on every render.
  if (!row.subPayments?.length) return <View style={style}>{texts}</View>;

  // The animation is requested before the state changes, because it applies to the next layout,
  // the one this toggle causes.
  const toggle = () => {
    animateNextLayout();
    onToggle(position);
  };
  return (
    <>
      <AppPressable onPress={toggle} isExpanded={isExpanded} style={[style, styles.withChevron]}>
        {texts}
        <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={CHEVRON_SIZE} color={tones.subtle} />
      </AppPressable>
      {isExpanded &&
        withPositions(row.subPayments).map(([part, at]) => (
          <ValueRow
            key={at}
            label={part.name}
            value={formatCurrency(part.totalAmount)}
            style={[styles.line, styles.strip, styles.part, theme.bgScreen, theme.borderDefault]}
          />
        ))}
    </>
  );
});
PaymentRowInner.displayName = 'PaymentRowInner';

/**
 * A line without a chevron has 8 + 16 + 6 = 30 of padding on the right. With a chevron, the
 * padding of 8, the icon of 16 and the gap of 6 take up the same 30. A change to the gap or to
 * either padding has to be made in both places.
 */
const styles = StyleSheet.create({
  // Every line leaves room for a chevron, so that all amounts are aligned.
  line: { ...ns.rowBetween, gap: 6, paddingLeft: 12, paddingRight: 8 + CHEVRON_SIZE + 6 },
  withChevron: { paddingRight: 8 },
  row: { minHeight: 48, paddingVertical: 8, borderTopWidth: 1 },
  strip: { paddingVertical: 9 },
  part: { paddingLeft: 24, borderTopWidth: 1 },
});
