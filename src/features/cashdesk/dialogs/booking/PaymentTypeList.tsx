/*
 * Shows the payment types as radio rows and reports the chosen one to its parent, which holds the
 * selection. An effect corrects that selection when the list no longer contains it, so the parent
 * does not have to pick a default itself.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UsedCurrency, UsedPaymentType } from '@/core/types/branchSettings';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * The booking dialogs extend their props with this. The list below needs the payment types alone;
 * currencies and businessDate are for building the request.
 */
export interface PaymentProps {
  paymentTypes: UsedPaymentType[];
  currencies: UsedCurrency[];
  businessDate: string;
}

interface PaymentTypeListProps {
  label: string;
  paymentTypes: UsedPaymentType[];
  selected: UsedPaymentType | null;
  /**
   * Receives null when there is nothing to select, so the parent's setter must accept it.
   */
  onSelect: (paymentType: UsedPaymentType | null) => void;
}

/** Selects the first type while none of the list is selected, so a reloaded list keeps the user's choice. */
export function PaymentTypeList({ label, paymentTypes, selected, onSelect }: PaymentTypeListProps) {
  const theme = useThemeTokens();

  useEffect(() => {
    // Compares ids and not objects, because a reloaded list may hold new objects for the same
    // types.
    if (selected && paymentTypes.some(({ id }) => id === selected.id)) return;
    const first = paymentTypes[0] ?? null;
    // With types A and B and a selected C, A is reported. An empty list clears the selection. The
    // comparison stops a repeated call when the list is empty and the selection is already null.
    if (first !== selected) onSelect(first);
  }, [paymentTypes, selected, onSelect]);

  return (
    <View role="radiogroup" aria-label={label} style={ns.gap1h}>
      <AppText variant="label">{label}</AppText>
      {paymentTypes.map((paymentType) => {
        const isSelected = paymentType.id === selected?.id;
        return (
          <AppPressable
            key={paymentType.id}
            role="radio"
            label={paymentType.name}
            isSelected={isSelected}
            onPress={() => onSelect(paymentType)}
            style={[styles.row, isSelected ? [theme.bgPrimary50, theme.borderPrimary] : theme.borderDefault]}
          >
            <ChoiceMark isChecked={isSelected} />
            <AppText weight="medium" tone={isSelected ? 'accent' : 'default'} lines={2} style={ns.flex1}>
              {paymentType.name}
            </AppText>
          </AppPressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderRadius: radius.control,
  },
});
