import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface CustomerCardsProps {
  customer?: CaseCustomer | null;
  nameLabel: string;
  /** Replaces the card of the main phone number. */
  phoneCard?: ReactNode;
}

export function CustomerCards({ customer, nameLabel, phoneCard }: CustomerCardsProps) {
  const { isTablet } = useDeviceType();
  const balance = customer?.balance;
  return (
    <View style={isTablet ? styles.sideBySide : ns.gap1}>
      <InfoCard icon="User" label={nameLabel} value={customer?.name} />
      {phoneCard ?? <InfoCard icon="Phone" label="Telefon" value={customer?.phone} />}
      <InfoCard icon="MapPin" label="Adres" value={customer?.address} />
      <InfoCard
        icon="Info"
        label="Bakiye Durumu"
        value={`${formatAmount(balance)} TL`}
        tone={toneOfBalance(balance)}
      />
    </View>
  );
}

export const titleWithName = (customer: CaseCustomer | null | undefined, title: string) =>
  customer?.name ? `${customer.name} - ${title}` : title;

export const toneOfBalance = (balance?: number): Tone => ((balance ?? 0) < 0 ? 'danger' : 'success');

interface InfoCardProps {
  icon: IconName;
  label: string;
  value?: string;
  tone?: Tone;
  /** Replaces `value`. */
  children?: ReactNode;
}

/** On a phone the value is beside the label, which leaves room for the form or list below. */
export const InfoCard = memo(function InfoCard({ icon, label, value, tone, children }: InfoCardProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const { isTablet } = useDeviceType();
  return (
    <View style={[styles.card, isTablet ? styles.tile : styles.line, theme.bgScreen, theme.borderDefault]}>
      <View style={[ns.rowCenter, ns.gap1h]}>
        <Icon name={icon} size={14} color={tones.secondary} />
        <AppText variant="caption">{label}</AppText>
      </View>
      {children ?? (
        <AppText
          variant="label"
          weight="semibold"
          tone={tone ?? 'default'}
          align={isTablet ? 'left' : 'right'}
          lines={2}
          style={!isTablet && ns.flex1}
        >
          {value || '-'}
        </AppText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  sideBySide: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { paddingVertical: 6, paddingHorizontal: 10, borderWidth: 1, borderRadius: radius.control },
  tile: { flexGrow: 1, flexBasis: 170, minWidth: 120, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
