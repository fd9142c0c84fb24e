/*
 * Shows the buttons that pay, hold, send or close the current ticket. The ticket, the user's role,
 * the payment types and the department go into one set of rules, and these decide which buttons
 * appear and which are disabled. A press runs through tapInTurn with the button's label and then
 * reaches a sale action. Progress comes from three places: local state for sending, the sale store
 * for holding and the payment cart store for quick payments.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { DepartmentType } from '@/core/types/departmentType';
import { isOtherPaymentType } from '@/data/payments/paymentKinds';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useSaleActions } from '@/features/sale/saleActions';
import { useDepartmentType, useTicketValue } from '@/features/sale/saleSelectors';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { tapInTurn } from '@/features/ticket/saleVisit';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { noteTouch } from '@/ui/controls/strayTap';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { toFooterRules } from './footerRules';

/** Below this window width, a tablet's basket column is too narrow for the full-size labels. */
const WIDE_TABLET = 1024;

/**
 * The keys serve as the visible labels, as the first argument to tapInTurn and as the allowed
 * values of the button's label prop. Renaming one here makes the compiler point out its uses.
 */
const QUICK_PAYMENTS = {
  NAKİT: { icon: 'Banknote', accent: '#6b9b7a' },
  'K.KARTI': { icon: 'CreditCard', accent: '#7a9bb8' },
  'Y.KARTI': { icon: 'Utensils', accent: colors.warning[500] },
} as const;

export function FooterButtons() {
  const actions = useSaleActions();
  const role = useRoleStore((state) => state.roleUserRole);
  const isTakeaway = useDepartmentType() === DepartmentType.Takeaway;
  const isPackSaleScreen = useDepartmentStore((dept) => dept.deptIsPackSaleScreen);
  const isHolding = useSaleStore((sale) => sale.saleIsHolding);
  // Stays undefined while the settings are not there, which hides the quick payment row.
  const hasQuickPayment = useConfigStore(
    (config) => config.configBranchSettings?.generalSettings?.quickPayment,
  );
  const paymentTypes = usePaymentCartStore((cart) => cart.paymentTypes);
  // The rules are worked out inside the selector, so they follow the ticket. The role, payment
  // types and department flags are read by hooks above, and a change in them re-renders this
  // component and gives the selector new inputs.
  const rules = useTicketValue((ticket) =>
    toFooterRules(ticket, { role, paymentTypes, isTakeaway, isPackSaleScreen }),
  );

  // A quick payment button needs three things: the branch setting, the general permission to pay
  // and the permission for its own kind. The main buttons treat a refusal differently: paying and
  // holding stay visible but disabled. Sending has priority over closing, so when both rules hold,
  // the one button reads "GÖNDER".
  return (
    <>
      {hasQuickPayment && rules.canPay ? (
        <View style={styles.row} onStartShouldSetResponderCapture={noteTouch}>
          {rules.canPayCash && <QPBtn label="NAKİT" onPress={actions.onQuickPayCash} />}
          {rules.canPayCard && <QPBtn label="K.KARTI" onPress={actions.onQuickPayCard} />}
          {rules.canPayFoodCard && <QPBtn label="Y.KARTI" onPress={actions.onQuickPayFoodCard} />}
        </View>
      ) : null}
      <View style={styles.buttons}>
        {paymentTypes.some(isOtherPaymentType) && (
          <FBtn label="DİĞER ÖDEMELER" disabled={!rules.canPay} onPress={actions.handleOtherPayments} />
        )}
        {isTakeaway && (
          <FBtn
            label="ASKIYA AL"
            disabled={!rules.canHold}
            isRunning={isHolding}
            onPress={actions.handleHoldTicket}
          />
        )}
        <FBtn label="ÖDEME AL" isMain disabled={!rules.canPay} onPress={() => actions.handlePayment(false)} />
        {(rules.showsSend || rules.showsClose) && <SendButton label={rules.showsSend ? 'GÖNDER' : 'KAPAT'} />}
      </View>
    </>
  );
}

/** Product taps wait while a send runs, so a slow one must be visible. */
function SendButton({ label }: { label: string }) {
  const { handleCloseTicket } = useSaleActions();
  const [isSending, setSending] = useState(false);
  // The promise is returned so that the caller can wait for the send to end. Using finally clears
  // the busy state after a failure too, otherwise the spinner would stay.
  const send = () => {
    setSending(true);
    return handleCloseTicket().finally(() => setSending(false));
  };
  return <FBtn label={label} isBusy={isSending} onPress={send} />;
}

interface FooterButtonProps {
  label: string;
  onPress: () => unknown;
  disabled?: boolean;
  /**
   * Reaches the pressable through the remaining props, in addition to showing the spinner.
   */
  isBusy?: boolean;
  /** Busy too, but the next order may already wait for the same operation. */
  isRunning?: boolean;
  isMain?: boolean;
}

/**
 * isRunning is taken out of the props, so it swaps the label for a spinner without the pressable
 * knowing. The label is passed on separately, because the visible text is gone while the spinner
 * shows.
 */
function FBtn({ label, isMain, isRunning, onPress, ...button }: FooterButtonProps) {
  const theme = useThemeTokens();
  const isNarrow = useIsNarrow();
  return (
    <AppPressable
      {...button}
      label={label}
      onPress={() => tapInTurn(label, onPress)}
      dimsWhenDisabled={false}
      style={[
        styles.button,
        isMain ? styles.main : theme.bgSurfaceSecondary,
        button.disabled && styles.inert,
      ]}
    >
      {button.isBusy || isRunning ? (
        <Spinner />
      ) : (
        <AppText size={isNarrow ? 11 : 13} weight="bold" align="center" tone={isMain ? 'inverse' : 'default'}>
          {label}
        </AppText>
      )}
    </AppPressable>
  );
}

interface QuickButtonProps extends Pick<FooterButtonProps, 'onPress'> {
  label: keyof typeof QUICK_PAYMENTS;
}

function QPBtn({ label, onPress }: QuickButtonProps) {
  // One flag for the whole cart, so all the quick payment buttons on screen fade and show a
  // spinner together, not just the one pressed.
  const isPaying = usePaymentCartStore((cart) => cart.ppIsQuickPayProcessing);
  const theme = useThemeTokens();
  const isNarrow = useIsNarrow();
  const { icon, accent } = QUICK_PAYMENTS[label];
  return (
    <AppPressable
      label={label}
      onPress={() => tapInTurn(label, onPress)}
      dimsWhenDisabled={false}
      style={[
        styles.quick,
        !isNarrow && styles.wideQuick,
        theme.bgSurfaceSecondary,
        { borderColor: accent },
        isPaying && styles.paying,
      ]}
    >
      {isPaying ? (
        <Spinner color={accent} />
      ) : (
        <>
          <Icon name={icon} size={16} color={accent} />
          <AppText variant="caption" weight="bold" tone="default">
            {label}
          </AppText>
        </>
      )}
    </AppPressable>
  );
}

function useIsNarrow(): boolean {
  const { isTablet, screenWidth } = useDeviceType();
  // A tablet 900 wide is narrow and one of exactly 1024 is not. A phone gives false at any width,
  // so it keeps the larger labels and the icon beside the text.
  return isTablet && screenWidth < WIDE_TABLET;
}

/**
 * Buttons wrap by their basis of 88 and the gaps of 6: three need 276 and four need 370. In a row
 * 300 wide the fourth therefore moves down, and flexGrow stretches the buttons to fill each row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  // The width of "ÖDEMELER". Buttons that do not fit beside each other take a second row.
  button: {
    flexGrow: 1,
    flexBasis: 88,
    height: 52,
    justifyContent: 'center',
    borderRadius: radius.control,
  },
  // Lighter greens have too little contrast with white text.
  main: { backgroundColor: colors.success[700] },
  inert: { opacity: 0.2 },
  quick: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 3,
    borderRadius: radius.small,
  },
  wideQuick: { flexDirection: 'row', gap: 6 },
  paying: { opacity: 0.4 },
});
