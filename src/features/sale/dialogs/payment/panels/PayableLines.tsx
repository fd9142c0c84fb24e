import { memo, startTransition, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { calculateItemAmount } from '@/features/payment/dialog/paymentFigures';
import { unitsLeft } from '@/features/payment/flow/rules/lineAmounts';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { TapPause } from '@/ui/controls/strayTap';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { usePaymentDialog } from '../paymentDialogContext';

/** The lines that are still to be paid. */
export function PayableLines() {
  const theme = useThemeTokens();
  const ticketNumber = usePaymentDialog((dialog) => dialog.ticket.ticketNumber);
  const lines = usePaymentDialog((dialog) => dialog.payableItems);
  const isLocked = usePaymentDialog((dialog) => dialog.isSelectionLocked);
  const { isTablet, screenHeight } = useDeviceType();
  const rows = (
    // The new key scrolls it back to the top, where the reason is shown.
    <ScrollView key={String(isLocked)} nestedScrollEnabled tabIndex={0}>
      {isLocked ? (
        <AppText tone="warning" style={[ns.px3, ns.py2]}>
          Terminalden tutarla ödeme alınmış. Ürün seçmek yerine tutarı girin.
        </AppText>
      ) : null}
      {/* The next line moves up under the finger when one has been paid. */}
      <TapPause cause={lines.map((line) => line.productId).join()} isChoice>
        <LineRows lines={lines} firstCount={Math.ceil((screenHeight - FRAME_HEIGHT) / ROW_HEIGHT)} />
      </TapPause>
    </ScrollView>
  );
  // One row or two, and half of the next, which shows that more follow. On a payment terminal, another row would push the
  // payment types out of sight. The keys below must not move when a line has been paid.
  const [phoneHeight] = useState(() => Math.min(lines.length, screenHeight < 700 ? 1.5 : 2.5) * ROW_HEIGHT);
  if (!isTablet) return <View style={{ height: phoneHeight }}>{rows}</View>;
  return (
    <>
      <View style={[styles.header, theme.borderDefault]}>
        <AppText weight="semibold">{`Adisyon: ${ticketNumber || '-'}`}</AppText>
        <Badge text="Ödeme Bekleyenler" tone="warning" />
      </View>
      {lines.length ? rows : <EmptyState icon="Receipt" title="Ödeme bekleyen ürün yok" />}
    </>
  );
}

/** The first rows fill the visible part. The others are drawn after the dialog has slid in, which is then smooth. */
function LineRows({ lines, firstCount }: { lines: TicketItem[]; firstCount: number }) {
  const [hasOpened, setOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setOpened(true)), OPENING_MS);
    return () => clearTimeout(timer);
  }, []);
  const drawn = hasOpened ? lines : lines.slice(0, firstCount);
  return drawn.map((line, index) => <LineRow key={keyOf(line, index)} line={line} />);
}

const OPENING_MS = 300;
const ROW_HEIGHT = 50;
/** The least height of what is above and below the list of a tablet. */
const FRAME_HEIGHT = 150;

const keyOf = (line: TicketItem, index: number): string => line.id || line.transactionId || String(index);

const LineRow = memo(({ line }: { line: TicketItem }) => {
  const theme = useThemeTokens();
  const selected = usePaymentDialog((dialog) => dialog.getSelectedQuantity(line));
  const onSelect = usePaymentDialog((dialog) => dialog.handleSelectItem);
  const isLocked = usePaymentDialog((dialog) => dialog.isSelectionLocked);
  const isSelected = selected > 0;
  const amount = calculateItemAmount(line);
  const portion = line.portionName && line.portionName !== 'Normal' ? ` - (${line.portionName})` : '';
  return (
    <AppPressable
      isSelected={isSelected}
      disabled={isLocked}
      onPress={() => onSelect(line)}
      style={[styles.row, theme.borderDefault, isSelected && theme.bgPrimary50]}
    >
      <Badge text={formatAmount(unitsLeft(line))} />
      <View style={styles.texts}>
        <AppText size={14} lines={2} style={styles.name}>
          {line.productName + portion}
        </AppText>
        {isSelected ? (
          <AppText size={14} tone="accent" weight="bold">{`(${formatAmount(selected)})`}</AppText>
        ) : null}
        {amount > 0 ? (
          <AppText size={14} weight="semibold" style={styles.amount}>{`${formatAmount(amount)}₺`}</AppText>
        ) : null}
      </View>
    </AppPressable>
  );
});

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 6,
    padding: 12,
    borderBottomWidth: 1,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: ROW_HEIGHT,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  // In a narrow pane the amount moves below the name.
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  name: { flexShrink: 1, marginRight: 4 },
  amount: { marginLeft: 'auto', paddingLeft: 8 },
});
