/*
 * Offers the payment types as buttons: regular ones first, then the open account, then the food
 * cards behind a header that unfolds. `PaymentTypes` reads the dialog's state once and hands the
 * same `disabled`, `isBlocked` and `onPress` to each grid, so the rules for tapping live in one
 * place. A tap leads to a payment, to a payment on account or to the customer selection. After a
 * part payment, the button used last is held back for a moment against a double tap.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAccountPayment } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { NOTHING_KEYED } from '@/features/payment/dialog/amountKeys';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { useOpenPart } from '@/ui/layout/FormScroll';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { usePaymentDialog } from '../paymentDialogContext';
import { PaymentKey } from './PaymentKey';

export function PaymentTypes() {
  const { regular, foodCards, openAccount, hasCustomer, canSelectCustomer, ...actions } = usePaymentDialog(
    (dialog) => ({
      regular: dialog.regularPaymentTypes,
      foodCards: dialog.foodCardPaymentTypes,
      openAccount: dialog.openAccountPaymentType,
      hasCustomer: Boolean(dialog.ticket.customerId),
      canSelectCustomer: dialog.canSelectCustomer,
      pay: dialog.handleAddPayment,
      payOnAccount: dialog.handleOpenAccountPayment,
      selectCustomer: dialog.handleOpenCustomerSelect,
    }),
  );
  const disabled = usePaymentDialog((dialog) => dialog.isPaymentDisabled);
  const rest = usePaymentDialog((dialog) => dialog.ticket.remainingAmount);
  const isProcessing = usePaymentDialog((dialog) => dialog.isProcessing);
  // The rest that the user has had time to notice. It starts equal to `rest`, so nothing is held
  // back when the dialog opens.
  const [seenRest, setSeenRest] = useState(rest);
  // When the rest falls from 100 to 60, `seenRest` stays at 100 until two seconds have passed
  // without processing, and then becomes 60. A further change of the rest or a new payment clears
  // the timer, so the wait starts afresh.
  useEffect(() => {
    if (isProcessing) return;
    const timer = setTimeout(() => setSeenRest(rest), 2000);
    return () => clearTimeout(timer);
  }, [rest, isProcessing]);
  // After a part payment the amount is the whole rest again, which an impatient tap on the same button would pay.
  const isRepeated = usePaymentDialog(
    ({ selectedItems, currentAmount }) =>
      rest !== seenRest && !selectedItems.length && currentAmount === NOTHING_KEYED,
  );
  // Limits the hold to the button pressed last; another type can be used for the rest at once.
  const [lastId, setLastId] = useState<string>();
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (!regular.length && !foodCards.length && !openAccount) {
    return <EmptyState icon="CreditCard" title="Ödeme yöntemi bulunamadı" />;
  }

  const needsCustomer = (type: PaymentType) => type === openAccount || isAccountPayment(type.name);
  const grid = {
    disabled,
    // A type that needs a customer stays usable without one as long as a customer can still be
    // selected, because the tap may then lead to that selection.
    isBlocked: (type: PaymentType) =>
      (isRepeated && type.id === lastId) || (needsCustomer(type) && !hasCustomer && !canSelectCustomer),
    // The open account is recognised by identity and goes first, with or without a customer. For
    // another account type without a customer, the tap only opens the selection: nothing is paid,
    // and the tapped type is not passed on.
    onPress: (type: PaymentType) => {
      setLastId(type.id);
      if (type === openAccount) return actions.payOnAccount();
      return isAccountPayment(type.name) && !hasCustomer ? actions.selectCustomer() : actions.pay(type);
    },
  };
  return (
    <View style={ns.gap1h}>
      <TypeGrid {...grid} types={regular} icon="CreditCard" />
      {openAccount ? <TypeGrid {...grid} types={[openAccount]} icon="Wallet" /> : null}
      {foodCards.length ? <FoodCards {...grid} types={foodCards} icon="Utensils" /> : null}
    </View>
  );
}

interface TypeGridProps {
  types: PaymentType[];
  icon: IconName;
  disabled: boolean;
  isBlocked: (type: PaymentType) => boolean;
  onPress: (type: PaymentType) => unknown;
}

/** Two buttons per row, or one where the pane is too narrow for their names. */
function TypeGrid({ types, icon, disabled, isBlocked, onPress }: TypeGridProps) {
  const { isTablet } = useDeviceType();
  // Keeps an empty list from leaving an empty view, which would add a gap to the column around it.
  if (!types.length) return null;
  return (
    <View style={[ns.rowWrap, ns.gap1h]}>
      {types.map((type) => (
        <PaymentKey
          key={type.id}
          kind="payment"
          text={type.name}
          icon={icon}
          isStacked={isTablet}
          disabled={disabled || isBlocked(type)}
          onPress={() => onPress(type)}
          style={[styles.type, isTablet && styles.tall]}
        />
      ))}
    </View>
  );
}

function FoodCards(grid: TypeGridProps) {
  const theme = useThemeTokens();
  // The list starts folded, and its buttons are mounted only while it is open. A disabled dialog
  // also locks the header, so the list keeps its current state during a payment.
  const [isExpanded, setExpanded] = useState(false);
  return (
    <View ref={useOpenPart(isExpanded)} style={ns.gap1h}>
      <AppPressable
        isExpanded={isExpanded}
        disabled={grid.disabled}
        onPress={() => setExpanded(!isExpanded)}
        style={[styles.group, theme.borderMedium]}
      >
        <AppText weight="semibold" style={ns.flex1}>
          Yemek Kartları
        </AppText>
        <Badge text={grid.types.length} />
        <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={20} color={theme.textSecondary.color} />
      </AppPressable>
      {isExpanded ? <TypeGrid {...grid} /> : null}
    </View>
  );
}

/**
 * Two buttons of 40% fit into a row and a third would need 120%, so it wraps; growing then fills
 * the space left over. Where 40% is less than 108, the minimum width counts, and a pane that
 * cannot hold two of those gets one button per row.
 */
const styles = StyleSheet.create({
  type: { flexBasis: '40%', minWidth: 108, minHeight: 48, paddingHorizontal: 8 },
  tall: { minHeight: 84 },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
