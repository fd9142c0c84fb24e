/*
 * Fills the opened part of a branch card: ticket counts first, then a card for each payment method
 * that took money. BranchDetails passes every entry of the breakdown on, and PaymentMethodRow
 * decides for itself whether to show anything. Missing counts read as zero, and the share arrives
 * already worked out, so it matches the one in the card's header.
 */
import { View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { BranchReportItem, PaymentBreakdownItem } from '@/data/reports/overviewRecords';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ValueRow as DetailItem } from '../page/ValueRow';
import { withPositions } from '../page/withPositions';

/**
 * Keyed by the method name in the report. Two keys deliberately lead to the same label and icon; a
 * name without an entry is handled in PaymentMethodRow.
 */
const METHODS: Record<string, { icon: IconName; label: string }> = {
  Cash: { icon: 'Banknote', label: 'Nakit' },
  CreditCard: { icon: 'CreditCard', label: 'Kredi Kartı' },
  FoodCard: { icon: 'Wallet', label: 'Yemek Kartı' },
  Credit: { icon: 'Handshake', label: 'Cari' },
  Current: { icon: 'Handshake', label: 'Cari' },
};

export function BranchDetails({ branch, share }: { branch: BranchReportItem; share: number }) {
  const tones = useTones();
  // Each entry is paired with its position, which becomes the React key, so two entries with the
  // same method name would not clash. A missing breakdown acts as an empty one and leaves out the
  // heading.
  const payments = withPositions(branch.paymentBreakdown ?? []);
  return (
    <>
      <Card style={[ns.gap2, ns.p3]}>
        <Title icon="Receipt" text="Adisyon Detayları" />
        <DetailItem label="Toplam Adisyon" value={branch.totalTicketCount ?? 0} />
        <DetailItem label="Ödenen Adisyon" value={branch.paidTicketCount ?? 0} valueColor={tones.success} />
        <DetailItem
          label="Ödenmemiş Adisyon"
          value={branch.unpaidTicketCount ?? 0}
          valueColor={tones.warning}
        />
        <DetailItem label="İptal Edilen" value={branch.canceledTicketCount ?? 0} valueColor={tones.danger} />
        <DetailItem
          label="Ortalama Adisyon"
          value={formatLira(branch.averageTicketAmount)}
          valueColor={tones.accent}
        />
        <DetailItem label="Toplam Performans" value={`%${share}`} />
      </Card>
      {payments.length > 0 && (
        <View style={[ns.px3, ns.pt1]}>
          <Title icon="CreditCard" text="Ödeme Yöntemleri" />
        </View>
      )}
      {payments.map(([payment, position]) => (
        <PaymentMethodRow key={position} payment={payment} />
      ))}
    </>
  );
}

function PaymentMethodRow({ payment }: { payment: PaymentBreakdownItem }) {
  const theme = useThemeTokens();
  const tones = useTones();
  // A missing, zero or negative amount gives no row. The return stands after the hooks because
  // React needs them called in the same order on each render, even when the amount changes.
  if ((payment.totalAmount ?? 0) <= 0) return null;
  // Unknown methods keep their own name under the general icon: 'Current' reads 'Cari', while
  // 'Puan' stays 'Puan'.
  const { icon, label } = METHODS[payment.paymentMethod] ?? {
    icon: 'Handshake',
    label: payment.paymentMethod,
  };
  // The sub-payments use a conditional with null because an empty list's length, 0, would
  // otherwise be rendered as bare text inside a View, which React Native rejects. Unlike the
  // methods themselves, they are listed whatever their amount.
  return (
    <Card style={[ns.gap2, ns.p3]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name={icon} size={16} color={tones.secondary} />
        <AppText variant="label" tone="default" style={ns.flex1}>
          {label}
        </AppText>
        <AppText size={14} weight="bold">
          {formatLira(payment.totalAmount)}
        </AppText>
      </View>
      {payment.subPayments?.length ? (
        <View style={[ns.borderL, ns.ml2, ns.pl4, ns.gap1, theme.borderMedium]}>
          {withPositions(payment.subPayments).map(([type, position]) => (
            <DetailItem key={position} label={type.paymentTypeName} value={formatLira(type.totalAmount)} />
          ))}
        </View>
      ) : null}
    </Card>
  );
}

function Title({ icon, text }: { icon: IconName; text: string }) {
  const tones = useTones();
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      <Icon name={icon} size={16} color={tones.accent} />
      <AppText variant="label" tone="default" weight="semibold" isHeading>
        {text}
      </AppText>
    </View>
  );
}
