/*
 * Draws one customer of the receivables list, as a table row or as a card, together with the
 * matching table header. Both forms pass their whole props on to the shared box, badge and balance
 * parts. Areas that only show text let touches through to the box behind them, so that the phone
 * button is the one separate touch target inside.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { radius } from '@/ui/theme/radius';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { BalanceBadge, BalanceText, CustomerBox, type CustomerProps } from './customerParts';
import { getCustomerPhones } from './customerPhones';

/**
 * The flag only picks the form and isn't passed on. The caller may send false on a tablet whose
 * window is too narrow for the table.
 */
export const CustomerListItemInner = memo(function CustomerListItem({
  isTablet,
  ...item
}: CustomerProps & { isTablet: boolean }) {
  return isTablet ? <CustomerRow {...item} /> : <CustomerCardMobile {...item} />;
});

/**
 * The keys are also the names of the column styles, which the header looks up with the same word.
 */
const HEADERS = { name: 'Ad Soyad', phone: 'Telefon', status: 'Durum', balance: 'Bakiye' };

/**
 * The header cells use the same column styles as the cells in `CustomerRow`. Changing a width in
 * only one of the two would move the titles away from their columns.
 */
export function TableHeader() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.row, styles.header, theme.bgSurfaceSubtle, theme.borderDefault]}>
      {(['name', 'phone', 'status', 'balance'] as const).map((column) => (
        <View key={column} style={styles[column]}>
          <AppText variant="caption" weight="semibold">
            {HEADERS[column]}
          </AppText>
        </View>
      ))}
    </View>
  );
}

function CustomerRow(item: CustomerProps) {
  const { customer, isSelected } = item;
  // This is -1 for a customer without phones, so the check below has to be for more than zero.
  // With three numbers the button reads (+2).
  const furtherPhones = getCustomerPhones(customer).length - 1;
  return (
    <CustomerBox {...item} style={styles.row}>
      <View style={[styles.name, styles.passive]}>
        <AppText
          variant="label"
          weight={isSelected ? 'bold' : 'semibold'}
          tone={isSelected ? 'inverse' : 'default'}
          lines={1}
        >
          {customer.customerName}
        </AppText>
      </View>
      <View style={[styles.phone, styles.aroundButton]}>
        <View style={[styles.shrinks, styles.passive]}>
          <AppText variant="detail" tone={isSelected ? 'inverse' : 'secondary'} lines={1}>
            {customer.phoneNumber1 || '-'}
          </AppText>
        </View>
        {furtherPhones > 0 ? <PhoneButton {...item} text={`(+${furtherPhones})`} tone="accent" /> : null}
      </View>
      <View style={[styles.status, styles.passive]}>
        <BalanceBadge {...item} />
      </View>
      <View style={[styles.balance, styles.passive]}>
        <BalanceText {...item} />
      </View>
    </CustomerBox>
  );
}

function CustomerCardMobile(item: CustomerProps) {
  const { customer, isSelected } = item;
  const phoneCount = getCustomerPhones(customer).length;
  // The button holds the first number itself here, unlike in the table row. With two numbers it is
  // followed by (+1), and with one there is no suffix.
  const phoneText = `${customer.phoneNumber1 ?? ''}${phoneCount > 1 ? ` (+${phoneCount - 1})` : ''}`;
  return (
    <CustomerBox {...item} style={ns.pt3}>
      <View style={[ns.rowCenter, ns.gap2, styles.passive]}>
        <AppText weight="bold" tone={isSelected ? 'inverse' : 'default'} lines={1} style={ns.flex1}>
          {customer.customerName}
        </AppText>
        <BalanceText {...item} />
      </View>
      <View style={[styles.row, ns.justifyBetween, styles.aroundButton]}>
        {phoneCount ? (
          <PhoneButton {...item} text={phoneText} tone="secondary" />
        ) : (
          <View style={styles.passive}>
            <AppText variant="detail" tone={isSelected ? 'inverse' : 'secondary'}>
              Telefon bilgisi yok
            </AppText>
          </View>
        )}
        <View style={styles.passive}>
          <BalanceBadge {...item} />
        </View>
      </View>
    </CustomerBox>
  );
}

function PhoneButton({
  customer,
  isSelected,
  onPhonePress,
  text,
  tone,
}: CustomerProps & { text: string; tone: Tone }) {
  // On a selected customer the inverse tone replaces the requested one, in line with the other
  // texts of the row.
  const color = useTones()[isSelected ? 'inverse' : tone];
  // The spoken label lists all the numbers, because the visible text may be no more than (+2).
  return (
    <AppPressable
      label={`Ara: ${getCustomerPhones(customer).join(', ')}`}
      onPress={() => onPhonePress(customer)}
      style={styles.phoneButton}
    >
      <Icon name="Phone" size={13} color={color} />
      <AppText variant="detail" color={color} lines={1}>
        {text}
      </AppText>
    </AppPressable>
  );
}

/**
 * `passive` takes a view and its children out of touch handling, while `aroundButton` does so for
 * the view alone and leaves the button inside pressable. In the header, the later `header` style
 * overrides the row's minimum height of 46 with 36.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 46 },
  header: {
    minHeight: 36,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
  },
  name: { flex: 3 },
  phone: { flex: 2, minWidth: 150, flexDirection: 'row', alignItems: 'center', gap: 4 },
  status: { flex: 1.5, minWidth: 64, alignItems: 'center' },
  balance: { flex: 2.5, alignItems: 'flex-end' },
  phoneButton: { flexDirection: 'row', alignItems: 'center', gap: 4, minWidth: 44, minHeight: 44 },
  shrinks: { flexShrink: 1 },
  passive: { pointerEvents: 'none' },
  aroundButton: { pointerEvents: 'box-none' },
});
