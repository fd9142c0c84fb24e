/*
 * Draws the row of action buttons for a customer's account statement. The payment and debit or
 * credit buttons hand over to callbacks from the parent, while sharing is done here: the movements
 * come from the accounts modal hook, are turned into text by toStatementText and go to shareText.
 * The reset button depends on the selected movement.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shareText } from '@/core/native/files/shareText';
import { getAlertService } from '@/core/ports/alertService';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { useCaseAccountsListModal } from '@/features/cashdesk/store/facadeHooks';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { showFailure } from '@/ui/feedback/showFailure';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useBusyAction } from '@/ui/useBusyAction';
import { toStatementText } from './statementText';

/**
 * Each handler is optional, and a button without one is still drawn but does nothing when pressed.
 */
export interface StatementActionsProps {
  customer?: CaseCustomer | null;
  onDebitAccount?: () => void;
  onCreditAccount?: () => void;
  onReceivePayment?: () => void;
  onMakePayment?: () => void;
}

/**
 * The rest object keeps the four handlers together, apart from the customer, which only sharing
 * needs.
 */
export function StatementActions({ customer, ...actions }: StatementActionsProps) {
  // These are the movements that the shared text lists, so the report follows the hook's state and
  // not a prop.
  const { accounts, selectedAccount } = useCaseAccountsListModal();
  const share = useBusyAction(async () => {
    // The button stays pressable without data, so the check runs at the press and ends in a
    // warning instead of an empty report.
    if (!customer || accounts.length === 0) {
      return getAlertService().warning('Musteri secilmemis veya hesap hareketi bulunamadi');
    }
    try {
      // The date is taken at the press, so the report carries the day of sharing, even if the
      // dialog was opened the day before.
      await shareText('Musteri Hesap Hareketleri', toStatementText(customer, accounts, new Date()));
    } catch (error) {
      // Catches a failure in building the text as well as in sharing it, since both run inside the
      // try.
      showFailure(error, 'Rapor paylasilirken bir hata olustu');
    }
  });
  return (
    <View style={styles.actions}>
      <ActionButton
        icon="MinusCircle"
        label="Borclandir"
        color={colors.primary[600]}
        onPress={actions.onDebitAccount}
      />
      <ActionButton
        icon="PlusCircle"
        label="Alacaklandir"
        color={colors.success[700]}
        onPress={actions.onCreditAccount}
      />
      <ActionButton
        icon="ArrowDown"
        label="Odeme Al"
        color={colors.info[700]}
        onPress={actions.onReceivePayment}
      />
      <ActionButton icon="ArrowUp" label="Odeme Yap" color="#8B5CF6" onPress={actions.onMakePayment} />
      <ActionButton icon="Printer" label="Hesap Yazdir" color={colors.secondary[600]} onPress={share.run} />
      {selectedAccount && !selectedAccount.isEdit ? (
        <ActionButton icon="RotateCcw" label="Odeme Sifirla" color={colors.gray[600]} onPress={askToReset} />
      ) : null}
    </View>
  );
}

async function askToReset() {
  const isConfirmed = await getAlertService().confirm(
    'Eger sifirlama yaparsaniz bu yapilan hesap islemi sifirlanacaktir. Sifirlama yapmak istediginize emin misiniz? Bu islemi geri alamazsiniz.',
    'Sifirlama islemi baslatildi.',
  );
  if (isConfirmed) getAlertService().info('Odeme Sifirla ozelligi yakinda eklenecek');
}

interface ActionButtonProps {
  icon: IconName;
  label: string;
  color: string;
  onPress?: () => unknown;
}

/**
 * The wrapper around onPress drops the press event, so handlers are called without arguments. Memo
 * can skip a redraw only while the handler passed in stays the same function.
 */
const ActionButton = memo(function ActionButton({ icon, label, color, onPress }: ActionButtonProps) {
  const tones = useTones();
  return (
    <AppPressable
      label={label}
      onPress={() => onPress?.()}
      style={[styles.button, { backgroundColor: color }]}
    >
      <Icon name={icon} size={14} color={tones.inverse} />
      <AppText variant="detail" weight="semibold" tone="inverse" lines={1}>
        {label}
      </AppText>
    </AppPressable>
  );
});

/**
 * Buttons grow to fill their line and wrap to the next once they can't keep a width of 90.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  button: {
    flexDirection: 'row',
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 90,
    minHeight: 44,
    paddingHorizontal: 6,
    borderRadius: radius.control,
  },
});
