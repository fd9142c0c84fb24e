/*
 * Draws one customer of the picker with a choice mark, name, phone and address. A missing name
 * shows as a dash, while a missing phone or address leaves out its line, because `DetailLine`
 * renders nothing without a text. `phoneNumber` also steps in when `phone` is an empty string.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Customer } from '@/data/customers/customerTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DetailLine } from '../DetailLine';

interface CustomerRowProps {
  customer: Customer;
  isSelected: boolean;
  disabled: boolean;
  onPress: (customer: Customer) => void;
}

/**
 * `memo` skips a render while the four props are unchanged. `onPress` therefore takes the customer
 * as its argument, so that the list can give one function to all rows.
 */
export const CustomerRow = memo(({ customer, isSelected, disabled, onPress }: CustomerRowProps) => {
  const theme = useThemeTokens();
  return (
    <AppPressable
      disabled={disabled}
      onPress={() => onPress(customer)}
      style={[styles.row, ns.rowCenter, ns.gap3, theme.borderDefault, isSelected && theme.bgPrimary50]}
    >
      <ChoiceMark isChecked={isSelected} />
      <View style={[ns.flex1, ns.gap0h]}>
        <AppText weight="medium" lines={1}>
          {customer.name || '-'}
        </AppText>
        <DetailLine icon="Phone" text={customer.phone || customer.phoneNumber} />
        <DetailLine icon="MapPin" text={customer.address} />
      </View>
    </AppPressable>
  );
});

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: 8, paddingHorizontal: 20, borderBottomWidth: 1 },
});
