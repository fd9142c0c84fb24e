/*
 * Joins the search fields, the result list and its loading and empty states. The fields write to
 * the shared store, useCustomerSearch reads them there and returns the customers, and a press
 * writes the selection back. The parent passes the selected id down again, which goes to the list
 * as extraData so that rows redraw when just the selection has changed.
 */
import { FlashList } from '@shopify/flash-list';
import { View } from 'react-native';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { useCaseCustomersModal } from '@/features/cashdesk/store/facadeHooks';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { CustomerListSkeleton } from '@/ui/skeletons/cashDeskSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { CustomerCard, CustomerColumns, CustomerRow } from './CustomerRow';
import { useCustomerSearch } from './useCustomerSearch';

/** On a phone the fields scroll with the results, because the keyboard leaves no room for both. */
export function CustomerSearch({ selectedId }: { selectedId?: string }) {
  const { isTablet } = useDeviceType();
  const { customers, isLoading } = useCustomerSearch();
  // Both components take the same props, so the list renders either without a further branch.
  const Entry = isTablet ? CustomerRow : CustomerCard;
  return (
    <View style={ns.flex1}>
      {isTablet ? <SearchFields /> : null}
      {isTablet ? <CustomerColumns /> : null}
      <FlashList
        data={customers}
        extraData={selectedId}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <Entry customer={item} isSelected={item.id === selectedId} onPress={toggleCustomer} />
        )}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={isTablet ? null : SearchFields}
        ListEmptyComponent={
          isLoading ? (
            <CustomerListSkeleton count={5} isTablet={isTablet} />
          ) : (
            <EmptyState
              icon="Search"
              title="Hic cari hesap bulunamadı."
              text="Farklı arama kriterleri deneyin."
            />
          )
        }
      />
    </View>
  );
}

/**
 * Reads the form from the store and takes no props, so the list can be given the component itself
 * as its header. An inline function there would be a new component type on each render, and the
 * inputs would be mounted again and lose focus while typing.
 */
function SearchFields() {
  const { isTablet } = useDeviceType();
  const form = useCaseCustomersModal();
  // On a tablet the three fields share one row in equal parts. On a phone style is false, which
  // React Native ignores, and the fields stand below one another.
  const field = { isCompact: true, icon: undefined, style: isTablet && ns.flex1 };
  return (
    <View style={[isTablet && ns.row, ns.gap2, ns.px5, ns.py3]}>
      <SearchField
        {...field}
        label="Cari Adı"
        placeholder="Cari adı girin..."
        value={form.customerName}
        onChangeText={form.setCustomerName}
      />
      <SearchField
        {...field}
        label="Telefon"
        placeholder="Telefon numarası girin..."
        keyboardType="phone-pad"
        value={form.phone}
        onChangeText={form.setPhone}
      />
      <SearchField
        {...field}
        label="Adres"
        placeholder="Adres girin..."
        value={form.address}
        onChangeText={form.setAddress}
      />
    </View>
  );
}

/**
 * Pressing the selected customer again clears the selection. Living outside the component keeps
 * the function the same between renders, so memoized entries are not redrawn for it, and getState
 * reads the selection as it is at the moment of the press.
 */
function toggleCustomer(customer: CaseCustomer) {
  const { cpCustomersModal, setCpCustomerModalSelected } = useCaseEndOfDayStore.getState();
  setCpCustomerModalSelected(cpCustomersModal.selectedCustomer?.id === customer.id ? null : customer);
}
