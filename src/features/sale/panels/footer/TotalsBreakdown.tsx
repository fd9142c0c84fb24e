/*
 * Lists what stands between a ticket's total and its remaining amount: payments, discounts,
 * service fee and tag discount. TotalsBreakdown reads these from the ticket and skips each part
 * that is empty or zero. Payments share one bordered block with a Row for each, while the other
 * parts go through Group, which puts a single Row in a block of its own. The minus and plus signs
 * are added here as text.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import { getDiscountAmount, ticketTotals } from '@/data/tickets/ticketTotals';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/atomicStyles';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** Scrolls, so that many payments cannot push the buttons off a small screen. */
export function TotalsBreakdown() {
  const theme = useThemeTokens();
  const { total, serviceFee, tagDiscount } = useTicketValue(ticketTotals);
  // A ticket may have no payments or discounts field, and the empty array lets the length checks
  // and maps below work without further tests.
  const payments = useTicketValue((ticket) => ticket.payments ?? []);
  const discounts = useTicketValue((ticket) => ticket.discounts ?? []);
  // A discount is stored as a rate or an amount, so its money value is worked out against the
  // total. A rate of 10 on a total of 110 gives "-₺11,00". The texts are later joined with line
  // breaks, which puts several discounts under one label.
  const discountTexts = discounts.map((discount) => `-${formatLira(getDiscountAmount(discount, total))}`);
  return (
    <ScrollView tabIndex={0} style={styles.list}>
      {payments.length ? (
        <View style={[styles.group, ns.borderT, theme.borderDefault]}>
          {payments.map(({ id, paymentTypeName, amount }, position) => (
            <Row key={id ?? position} label={paymentTypeName || 'Ödeme'} value={formatLira(amount)} />
          ))}
        </View>
      ) : null}
      {discounts.length ? (
        <Group icon="Percent" label="İndirimler" value={discountTexts.join('\n')} tone="accent" />
      ) : null}
      {serviceFee > 0 ? (
        <Group icon="Percent" label="Hizmet Bedeli" value={`+${formatLira(serviceFee)}`} tone="secondary" />
      ) : null}
      {tagDiscount > 0 ? (
        <Group icon="Tag" label="Etiket İndirimi" value={`-${formatLira(tagDiscount)}`} tone="accent" />
      ) : null}
    </ScrollView>
  );
}

/**
 * Shared by Group and Row. Payment rows pass neither icon nor tone.
 */
interface RowProps {
  icon?: IconName;
  label: string;
  value: string;
  tone?: Tone;
}

function Group(row: RowProps) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.group, theme.borderDefault]}>
      <Row {...row} />
    </View>
  );
}

/**
 * The label takes the free width and the value keeps to the right, so a value of several lines
 * grows downwards beside its label.
 */
function Row({ icon, label, value, tone = 'default' }: RowProps) {
  const tones = useTones();
  return (
    <View style={[ns.rowStart, ns.gap2]}>
      <View style={[ns.flex1RowCenter, ns.gap1h]}>
        <Icon name={icon} size={14} color={tones[tone]} />
        <AppText variant="detail" tone={tone} style={ns.flex1}>
          {label}
        </AppText>
      </View>
      <AppText variant="detail" weight="semibold" align="right" tone={tone}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * Without growth, a short list takes just the height of its rows; above 170 it starts to scroll.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: 170 },
  group: { gap: 4, paddingVertical: 6, paddingHorizontal: 2, borderBottomWidth: 1 },
});
