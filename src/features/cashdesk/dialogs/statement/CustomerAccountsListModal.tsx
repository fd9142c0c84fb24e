/*
 * Lists a customer's movements with their totals, and offers the statement actions above them. The
 * movements arrive as a prop, are copied into the shared store and are drawn from there, as is the
 * selection. A tablet gets fixed headings above table rows, a phone gets cards with the summary as
 * the list's header. Closing resets the store before it tells the parent.
 */
import { FlashList } from '@shopify/flash-list';
import { memo, useLayoutEffect, useMemo } from 'react';
import { View } from 'react-native';
import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { useCaseAccountsListModal } from '@/features/cashdesk/store/facadeHooks';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { CustomerCards, titleWithName } from '../CustomerCards';
import { AccountCard, CardTotals } from './AccountCard';
import { PhoneCard } from './PhoneCard';
import { StatementActions, type StatementActionsProps } from './StatementActions';
import { AccountRow, TableColumns, TableTotals } from './StatementTable';
import { toTotals } from './statementText';

/**
 * What is not taken out by name in the component goes on to StatementActions unchanged, so a prop
 * added there needs no change in the dialog.
 */
interface AccountsListModalProps extends StatementActionsProps {
  visible: boolean;
  onHide: () => void;
  accountsData?: CustomerAccountTransaction[];
}

/** The account statement of one customer. */
export const CustomerAccountsListModalInner = memo(function CustomerAccountsListModal({
  visible,
  onHide,
  accountsData,
  ...actions
}: AccountsListModalProps) {
  const { accounts, selectedAccount, setAccounts, reset } = useCaseAccountsListModal();
  const { isTablet } = useDeviceType();
  // Computed from the stored movements and not from the prop, so the totals match the rows on
  // screen. They are shown once there is at least one movement.
  const totals = useMemo(() => toTotals(accounts), [accounts]);

  // A layout effect runs before the screen is painted, so movements left in the store from before
  // do not flash up. As visible is a dependency, reopening with the same array fills the store
  // again after close has reset it. Without accountsData the store is left as it is.
  useLayoutEffect(() => {
    if (visible && accountsData) setAccounts(accountsData);
  }, [visible, accountsData, setAccounts]);
  // Placed after the hooks, which have to run for a hidden dialog as well.
  if (!visible) return null;

  const close = () => {
    reset();
    onHide();
  };
  // Read without being removed from actions, because StatementActions receives the customer too.
  const { customer } = actions;
  // Both components accept the fields of toTotals, so one spread serves either layout.
  const Totals = isTablet ? TableTotals : CardTotals;
  // On a phone this scrolls with the movements, which would otherwise have no room.
  const summary = (
    <View style={[ns.gap2, ns.py3, isTablet ? ns.px5 : ns.px3]}>
      <CustomerCards customer={customer} nameLabel="Cari Adi" phoneCard={<PhoneCard customer={customer} />} />
      <StatementActions {...actions} />
    </View>
  );
  return (
    <DialogWindow
      icon="User"
      title={titleWithName(customer, 'Cari Hesap Detaylari')}
      maxWidth={isTablet ? 800 : 460}
      heightRatio={0.95}
      scrolls={false}
      closesOnBackdrop={false}
      onClose={close}
      footer={<Button kind="secondary" text="Kapat" onPress={close} style={ns.flex1} />}
    >
      {isTablet ? summary : null}
      {isTablet ? <TableColumns /> : null}
      <FlashList
        data={accounts}
        extraData={selectedAccount}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => {
          // Holds the props shared by row and card. The index goes to the table row alone.
          const entry = {
            movement: item,
            isSelected: item.id === selectedAccount?.id,
            onPress: toggleMovement,
          };
          return isTablet ? <AccountRow {...entry} index={index} /> : <AccountCard {...entry} />;
        }}
        // A new booking is added at the top and must come into view.
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={isTablet ? null : summary}
        ListEmptyComponent={
          <EmptyState
            icon="Info"
            title="Bu musteri icin hesap hareketi bulunamadi."
            text="Ilk islemi yapmak icin yukaridaki butonlari kullanin."
          />
        }
      />
      {accounts.length > 0 ? <Totals {...totals} /> : null}
    </DialogWindow>
  );
});

/**
 * A second press on the same movement clears the selection. The current one is read from the store
 * at the time of the press, so the function needs nothing from the component and stays the same
 * for memoized entries.
 */
function toggleMovement(movement: CustomerAccountTransaction) {
  const { cpAccountsListModal, setCpAccountsListSelected } = useCaseEndOfDayStore.getState();
  setCpAccountsListSelected(cpAccountsListModal.selectedAccount?.id === movement.id ? null : movement);
}
