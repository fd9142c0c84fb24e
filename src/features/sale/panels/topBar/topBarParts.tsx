/*
 * Supplies the parts of the sale screen's top bar that describe the order and act on it: its
 * label, the table button's state, the numpad toggle and printing. Each part reads what it needs
 * from the stores and selectors itself, so a parent passes no props.
 */
import { View } from 'react-native';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import { useSaleActions } from '@/features/sale/saleActions';
import {
  useCanChangeTable,
  useDepartmentType,
  useHasChangeTableRole,
  useIsStarting,
  useIsTicketLocked,
  useTicketValue,
} from '@/features/sale/saleSelectors';
import { hasTablePlan, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { useUiStore } from '@/ui/store/uiStore';
import { ns } from '@/ui/theme/atomicStyles';
import { useTones } from '@/ui/theme/tones';

/** The flag is also set for a takeaway counter opened from the table list, which needs the search instead. */
export const useIsPackageSale = (): boolean =>
  useDepartmentStore(
    (dept) => dept.deptIsPackSaleScreen && dept.deptSelectedDepartment?.type !== DepartmentType.Takeaway,
  );

/**
 * Returns the text, handler and disabled state together, so that the label and the action of the
 * button cannot disagree.
 */
export function useChangeTable() {
  const { onChangeTable, onSelectTable } = useSaleActions();
  const isCounterSale = isPackageOrTakeaway(useDepartmentType());
  const hasTable = useTicketValue((ticket) => Boolean(ticket.tableId));
  const isLocked = useIsTicketLocked();
  const canChangeTable = useCanChangeTable();
  const hasRole = useHasChangeTableRole();
  const hasPlan = useDepartmentStore((dept) => hasTablePlan(dept.deptDepartments));
  // A counter sale offers choosing even when the ticket has a table, the same choice that the rail
  // makes.
  const choosesTable = isCounterSale || !hasTable;
  // The role matters only outside counter sales. A salon ticket without the role is disabled,
  // whereas a takeaway ticket passes that check and still needs a table plan, no lock and
  // `canChangeTable`.
  return {
    text: choosesTable ? 'Masa Sec' : 'Degistir',
    onPress: choosesTable ? onSelectTable : onChangeTable,
    disabled: !hasPlan || isLocked || !canChangeTable || !(hasRole || isCounterSale),
  };
}

export function OrderLabel() {
  const tones = useTones();
  const isPackageSale = useIsPackageSale();
  const department = useDepartmentStore((dept) => dept.deptSelectedDepartment);
  const [tableName, customerName] = useTicketValue((ticket) => [ticket.tableName, ticket.customerName]);
  const isStarting = useIsStarting();
  const withoutTable = department?.type === DepartmentType.Takeaway ? 'GEL-AL' : 'Yeni Siparis';
  // This return has to stay below the hooks. Above them, the number of hooks would differ between
  // starting and running, which React does not allow.
  if (isStarting) return <AppText variant="subtitle">…</AppText>;
  // A package sale shows the department and ignores the table name. `||` lets an empty name fall
  // through to the default text too.
  return (
    <>
      <AppText variant="subtitle" lines={1} testID="order-label">
        {isPackageSale ? department?.name || 'Paket' : tableName || withoutTable}
      </AppText>
      {customerName ? (
        <View style={[ns.rowCenter, ns.gap1]}>
          <Icon name="User" size={12} color={tones.secondary} />
          <AppText variant="caption" lines={1} style={ns.flex1}>
            {customerName}
          </AppText>
        </View>
      ) : null}
    </>
  );
}

export function NumpadToggle() {
  const toggle = useSaleStore((sale) => sale.toggleSaleNumpad);
  return <IconButton icon="Calculator" label="Numaratör" size={20} onPress={toggle} />;
}

export function PrintButton() {
  const { onPrint } = useSaleActions();
  const hasLines = useTicketValue((ticket) => ticket.products.length > 0);
  // The flag is in the shared UI store, so the button is also blocked and shown as busy while a
  // print started elsewhere has set it.
  const isPrinting = useUiStore((ui) => ui.mdlIsPrinting);
  return (
    <IconButton
      icon="Printer"
      label="Yazdır"
      size={20}
      tone={isPrinting ? 'accent' : 'secondary'}
      disabled={!hasLines || isPrinting}
      isBusy={isPrinting}
      onPress={onPrint}
    />
  );
}
