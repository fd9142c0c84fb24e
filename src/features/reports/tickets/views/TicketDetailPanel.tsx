/*
 * Lays out one ticket's products, payments, note and totals, for the tablet's side column and for
 * the bottom sheet. A section without content is left out together with its heading, while the
 * total is always drawn. The amounts are taken from the ticket as they are and not calculated
 * here. Payments are keyed by position, so two equal ones remain separate rows.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { withPositions } from '@/features/reports/page/withPositions';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { TicketLines } from './TicketLines';

/**
 * Skips the redraw while the parent passes the same ticket object.
 */
export const TicketDetailPanelInner = memo(function TicketDetailPanel({ ticket }: { ticket: ReportTicket }) {
  const theme = useThemeTokens();
  // The defaults replace undefined but not null. A null would still hide its row below, because
  // `null > 0` is false, and so does an amount of 0.
  const { products, payments, note, discountAmount = 0, serviceFreeAmount = 0 } = ticket;
  return (
    <View style={ns.gap4} testID="ticket-detail">
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name="ScrollText" size={18} color={colors.primary[500]} />
        <AppText variant="subtitle" isHeading style={ns.flex1}>
          Adisyon Detayı
        </AppText>
        <Badge text={ticket.number} />
      </View>
      {products?.length ? (
        <Section title="Ürünler" icon="ShoppingBasket">
          <TicketLines lines={products} />
        </Section>
      ) : null}
      {payments?.length ? (
        <Section title="Ödemeler" icon="Banknote">
          {withPositions(payments).map(([{ paymentType, amount }, position]) => (
            <AmountRow
              key={position}
              label={paymentType}
              amount={amount}
              tone="info"
              style={[BOX, theme.bgInfo50]}
            />
          ))}
        </Section>
      ) : null}
      {note ? (
        <Section title="Not" icon="StickyNote">
          <AppText variant="detail" tone="warning" style={[BOX, theme.bgWarning50]}>
            {note}
          </AppText>
        </Section>
      ) : null}
      <View style={[BOX, ns.gap2, ns.border, theme.borderDefault, theme.bgSurfaceSubtle]}>
        {discountAmount > 0 ? (
          <AmountRow label="İndirim" icon="Percent" amount={discountAmount} tone="warning" />
        ) : null}
        {serviceFreeAmount > 0 ? (
          <AmountRow label="Hizmet Bedeli" icon="BellRing" amount={serviceFreeAmount} tone="info" />
        ) : null}
        <View style={[ns.rowBetween, ns.gap2]}>
          <AppText weight="bold">Toplam</AppText>
          <AppText variant="subtitle" weight="bold" tone="accent">
            {formatLira(ticket.totalAmount)}
          </AppText>
        </View>
      </View>
    </View>
  );
});

/**
 * Draws its heading whatever the children are, so the caller has to check for content first.
 */
function Section({ title, icon, children }: { title: string; icon: IconName; children: ReactNode }) {
  const tones = useTones();
  return (
    <View style={ns.gap1h}>
      <View style={[ns.rowCenter, ns.gap1h]}>
        <Icon name={icon} size={15} color={tones.secondary} />
        <AppText variant="label" weight="semibold" isHeading>
          {title}
        </AppText>
      </View>
      {children}
    </View>
  );
}

interface AmountRowProps {
  label: string;
  amount: number;
  /**
   * Colours the icon, the label and the amount alike.
   */
  tone: Tone;
  icon?: IconName;
  /**
   * Payments pass a filled box here. The discount and service rows leave it out because they
   * already stand inside the box of the totals.
   */
  style?: StyleProp<ViewStyle>;
}

function AmountRow({ label, amount, tone, icon, style }: AmountRowProps) {
  const tones = useTones();
  return (
    <View style={[ns.rowCenter, ns.gap1h, style]}>
      {icon ? <Icon name={icon} size={14} color={tones[tone]} /> : null}
      <AppText variant="detail" tone={tone} style={ns.flex1}>
        {label}
      </AppText>
      <AppText variant="detail" tone={tone} weight="bold">
        {formatLira(amount)}
      </AppText>
    </View>
  );
}

/**
 * May stand below the components because they read it when they render, after the module has
 * loaded. Using it in a constant further up would throw.
 */
const BOX = [ns.p2h, ns.roundedLg];
