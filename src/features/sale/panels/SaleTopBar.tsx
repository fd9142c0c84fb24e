/*
 * Draws the bar at the top of the sale screen in one of two layouts, chosen by device type. Both
 * offer the table change, the order label, the numpad toggle and printing, and both show customer
 * inputs for a package sale. The tablet keeps its inputs in the bar all the time, while the phone
 * swaps the label for a search field on demand and puts the customer inputs on extra rows. The
 * search state lives in the sale store.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DepartmentType } from '@/core/types/departmentType';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useSaleActions } from '../saleActions';
import { useDepartmentType } from '../saleSelectors';
import { PackageInput, PhoneSearch, ProductSearch } from './topBar/topBarInputs';
import {
  NumpadToggle,
  OrderLabel,
  PrintButton,
  useChangeTable,
  useIsPackageSale,
} from './topBar/topBarParts';

export const SaleTopBar = memo(SaleTopBarInner);

/**
 * Tablet and phone are separate component types, so a change of device type unmounts one bar and
 * mounts the other, along with the local state of their children.
 */
function SaleTopBarInner() {
  return useDeviceType().isTablet ? <TabletBar /> : <PhoneBar />;
}

/** Its three sections are as wide as the action rail, the basket and the menu below them. */
function TabletBar() {
  const theme = useThemeTokens();
  // The text is taken out because it is shown as a child. What remains, including the disabled
  // flag, is spread onto the pressable as its props.
  const { text, ...changeTable } = useChangeTable();
  // A package sale puts the three customer inputs in the place of the product search. The address
  // has twice the flex of the name and the phone number, so it gets about half of the width they
  // share.
  const isPackageSale = useIsPackageSale();
  // Independent of the package sale check: the open tickets button follows the department type and
  // can stand beside either set of inputs.
  const isTakeaway = useDepartmentType() === DepartmentType.Takeaway;
  return (
    <View testID="sale-top-bar" style={[styles.tabletBar, theme.borderDefault]}>
      <AppPressable
        {...changeTable}
        dimsWhenDisabled={false}
        style={[styles.changeTable, theme.borderDefault, changeTable.disabled && styles.disabled]}
      >
        <Icon name="RefreshCw" size={18} color={theme.textPrimary.color} />
        <AppText size={11} weight="medium">
          {text}
        </AppText>
      </AppPressable>
      <View style={styles.overBasket}>
        <View style={[ns.flex1RowCenter, ns.borderR, theme.borderDefault]}>
          <View style={[ns.flex1, ns.pl3]}>
            <OrderLabel />
          </View>
          <NumpadToggle />
          <PrintButton />
        </View>
      </View>
      <View style={styles.overMenu}>
        <View style={styles.inputs}>
          {isPackageSale ? (
            <>
              <PackageInput field="customerName" style={ns.flex1} />
              <PackageInput field="phoneNumber" style={ns.flex1} />
              <PackageInput field="address" style={ns.flex2} />
            </>
          ) : (
            <ProductSearch />
          )}
          {isTakeaway ? <OpenTicketsButton /> : null}
        </View>
      </View>
    </View>
  );
}

function OpenTicketsButton() {
  const theme = useThemeTokens();
  const { onOpenTickets } = useSaleActions();
  return (
    <AppPressable onPress={onOpenTickets} style={[styles.openTickets, theme.borderMedium]}>
      <Icon name="FileText" size={18} color={theme.textAccent.color} />
      <AppText variant="label" tone="default">
        Adisyonlar
      </AppText>
    </AppPressable>
  );
}

/**
 * The back button and the print button stay in place during a search; what lies between them is
 * exchanged. The order label doubles as the button for changing the table, with the action's text
 * given as its accessibility hint because there is no room to show it. The customer inputs sit
 * outside that row, so a search does not hide them.
 */
function PhoneBar() {
  const theme = useThemeTokens();
  const { handleBack } = useSaleActions();
  const { text, ...changeTable } = useChangeTable();
  const isPackageSale = useIsPackageSale();
  const isSearching = useSaleStore((sale) => sale.saleIsMobileSearchActive);
  return (
    <View testID="sale-top-bar" style={[ns.borderB, theme.borderDefault]}>
      <View style={ns.rowCenter}>
        <IconButton icon="ArrowLeft" label="Geri" tone="default" onPress={handleBack} />
        {isSearching ? (
          <PhoneSearch />
        ) : (
          <>
            <AppPressable
              {...changeTable}
              accessibilityHint={text}
              dimsWhenDisabled={false}
              style={styles.phoneLabel}
            >
              <OrderLabel />
            </AppPressable>
            <IconButton icon="Search" label="Ara" size={20} onPress={openSearch} />
            <NumpadToggle />
          </>
        )}
        <PrintButton />
      </View>
      {isPackageSale ? (
        <View style={styles.phoneCustomer}>
          <View style={[ns.row, ns.gap1h]}>
            <PackageInput field="customerName" style={ns.flex1} />
            <PackageInput field="phoneNumber" style={ns.flex1} />
          </View>
          <PackageInput field="address" />
        </View>
      ) : null}
    </View>
  );
}

/** The matches are on the product tab, which the basket would hide. */
function openSearch(): void {
  // Read through getState because this runs as a press handler outside a component, where hooks
  // are not allowed. It also creates no subscription.
  const { setSaleMobileActiveTab, setSaleMobileSearchActive } = useSaleStore.getState();
  setSaleMobileActiveTab('products');
  setSaleMobileSearchActive(true);
}

/**
 * The first section has a fixed width of 90, border included, and the other two share the rest 35
 * to 65. In a bar 1090 wide, 1000 remain, so the basket section gets 350 and the menu section 650.
 */
const styles = StyleSheet.create({
  tabletBar: { flexDirection: 'row', height: 56, borderBottomWidth: 1 },
  changeTable: { width: 90, alignItems: 'center', justifyContent: 'center', gap: 4, borderRightWidth: 1 },
  disabled: { opacity: 0.3 },
  // Padding or a border on these two would shift them against the columns below.
  overBasket: { flex: 35 },
  overMenu: { flex: 65 },
  inputs: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 6 },
  openTickets: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  phoneLabel: { flex: 1, height: 44, justifyContent: 'center' },
  phoneCustomer: { gap: 6, paddingHorizontal: 6, paddingBottom: 6 },
});
