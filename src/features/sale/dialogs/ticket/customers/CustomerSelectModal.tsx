/*
 * Shows a searchable sheet of customers and assigns the pressed one. `useCustomerChoice` loads,
 * searches and assigns, while `useCustomerSelectModal` supplies the list, search text and flags
 * that are drawn. Placeholders stand in for the list during a load or a pending search; after
 * that, the list's empty slot tells a failed read, which can be retried, from a search without a
 * match.
 */
import { FlatList } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { useCustomerSelectModal } from '@/features/ticket/dialogs/useCustomerSelectModal';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { PlaceholderRows } from '../PlaceholderRows';
import { CustomerRow } from './CustomerRow';
import { type CustomerChoiceOptions, useCustomerChoice } from './useCustomerChoice';

function CustomerSelectModalInner(props: CustomerChoiceOptions) {
  const { isTablet } = useDeviceType();
  // `isSearching` also covers the 300 ms pause in typing, before the request starts. If the first
  // load brought 40 customers, it stays false and typing sends no request; with 1000, the typed
  // text is asked for.
  const { choose, load, hasFailed, isSearching } = useCustomerChoice(props);
  // `saving` disables the rows during an assignment; `choose` also ignores presses while one runs.
  const { filteredCustomers, selectedCustomer, searchText, setSearchText, loading, saving } =
    useCustomerSelectModal();

  return (
    <BottomSheet
      title="Cari Seç"
      heightRatio={isTablet ? 0.75 : 0.8}
      scrolls={false}
      headerExtra={<Button kind="secondary" icon="UserPlus" text="Yeni Cari" onPress={showUnavailable} />}
      toolbar={
        <SearchField autoFocus placeholder="Cari Ara" value={searchText} onChangeText={setSearchText} />
      }
      footer={<Button kind="secondary" text="İptal" onPress={props.onClose} style={ns.flex1} />}
      onClose={props.onClose}
    >
      {loading || isSearching ? (
        <PlaceholderRows count={5} lines={2} />
      ) : (
        <FlatList
          data={filteredCustomers}
          keyExtractor={({ id }) => id}
          initialNumToRender={10}
          windowSize={5}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={FILLS_BODY}
          ListEmptyComponent={
            hasFailed ? (
              <ErrorState text="Müşteri listesi alınamadı." onRetry={() => load(searchText.trim())} />
            ) : (
              <EmptyState icon="Users" title="Müşteri bulunamadı" />
            )
          }
          renderItem={({ item }) => (
            <CustomerRow
              customer={item}
              isSelected={item.id === selectedCustomer?.id}
              disabled={saving}
              onPress={choose}
            />
          )}
        />
      )}
    </BottomSheet>
  );
}

/** Attaches one of the branch's customers to a ticket. */
export const CustomerSelectModal = whileOpen(CustomerSelectModalInner);

const showUnavailable = () => getAlertService().info('Müşteri ekleme yakında eklenecek.');

/**
 * Lets the content grow to the height of the list, so that the empty and error states can use the
 * whole body.
 */
const FILLS_BODY = { flexGrow: 1 };
