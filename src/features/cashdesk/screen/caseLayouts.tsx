/*
 * Arranges the cash desk for two screen sizes from one controller object. The tablet view puts a
 * sidebar beside the bars and the list; the phone view is a single list that carries the status
 * cards and filters in its header. Both hand the whole controller to TopBar and FilterBar, which
 * translate its fields into the props of the real components. Both also narrow the list data with
 * toListData before spreading it.
 */
import { memo } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { IconButton } from '@/ui/controls/IconButton';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { colors } from '@/ui/theme/tokens';
import { ACCOUNT_PAYMENT_TYPE, getColorForPaymentMethod } from '../caseTexts';
import type { CaseController } from '../controller/useNativeCaseScreen';
import { CaseTransactionListInner } from '../list/CaseTransactionList';
import { MovementList, type MovementListData } from '../list/MovementList';
import { CaseSidebarInner } from '../status/CaseSidebar';
import { CaseStatusSummaryInner } from '../status/CaseStatusSummary';
import { CaseFilterBarInner } from './CaseFilterBar';
import { CaseTopBarInner } from './CaseTopBar';

/**
 * The modals are left out because neither layout draws them.
 */
type LayoutProps = Omit<CaseController, 'modals'> & { isTablet: boolean };

export const CaseScreenViewInner = memo((desk: LayoutProps) => (
  <View style={ns.flex1Row}>
    <View style={styles.sidebar}>
      <CaseSidebarInner
        caseStatus={desk.caseData.caseStatus}
        onOpenCustomerAccounts={desk.openCustomersModal}
        onGoBack={desk.goBack}
      />
    </View>
    <View style={ns.flex1}>
      <TopBar {...desk} />
      <FilterBar {...desk} />
      <CaseTransactionListInner {...toListData(desk.caseData)} onSort={desk.sortBy} isTablet />
    </View>
  </View>
));

/**
 * The status cards and filters are the list's header, so they scroll away with the rows, while the
 * top bar stays in place above the list. The customers button comes after the list and is
 * positioned absolutely, so it floats over the rows.
 */
export const CaseMobileViewInner = memo((desk: LayoutProps) => (
  <View style={ns.flex1}>
    <TopBar {...desk} />
    <MovementList
      {...toListData(desk.caseData)}
      variant="card"
      ListHeaderComponent={
        <>
          <CaseStatusSummaryInner caseStatus={desk.caseData.caseStatus} />
          <FilterBar {...desk} />
        </>
      }
      refreshControl={
        <RefreshControl refreshing={desk.loading} onRefresh={desk.reloadDay} colors={[colors.primary[500]]} />
      }
      contentContainerStyle={styles.clearOfButton}
    />
    <IconButton
      icon="Users"
      label="Cari Hesaplar"
      tone="inverse"
      size={24}
      onPress={desk.openCustomersModal}
      style={styles.customers}
    />
  </View>
));

const TopBar = ({ openIncomeModal, openExpenseModal, goBack, isTablet }: LayoutProps) => (
  <CaseTopBarInner
    onOpenIncome={openIncomeModal}
    onOpenExpense={openExpenseModal}
    onGoBack={goBack}
    isTablet={isTablet}
  />
);

/**
 * hasActiveFilters is called here, so the bar receives a boolean and not the function. The
 * movement and type setters come straight from caseData, but date changes go through the
 * controller.
 */
const FilterBar = ({ caseData, ...desk }: LayoutProps) => (
  <CaseFilterBarInner
    selectedDate={caseData.selectedDate}
    businessDate={caseData.businessDate}
    onDateChange={desk.onDateChange}
    selectedMovement={caseData.selectedMovement}
    onMovementChange={caseData.setSelectedMovement}
    selectedType={caseData.selectedType}
    onTypeChange={caseData.setSelectedType}
    paymentTypes={caseData.paymentTypes}
    onRemoveFilters={desk.removeFilters}
    hasActiveFilters={desk.hasActiveFilters()}
    datePickerVisible={caseData.nativeDatePickerVisible}
    onShowDatePicker={desk.showDatePicker}
    onHideDatePicker={desk.hideDatePicker}
    isTablet={desk.isTablet}
  />
);

/**
 * Callers pass the full caseData, which fits the narrower type while still carrying the other
 * fields. Picking the five by hand keeps things like the selected date from reaching the list as
 * props when the result is spread.
 */
function toListData(caseData: MovementListData): MovementListData {
  const { filteredTransactions, filteredAccountTransactions, sortColumn, isDesc, loading } = caseData;
  return { filteredTransactions, filteredAccountTransactions, sortColumn, isDesc, loading };
}

/**
 * The floating button ends 72 above the bottom edge (16 offset plus 56 height), so the list's
 * bottom padding of 80 lets the last row scroll clear of it with 8 to spare. Change these numbers
 * together.
 */
const styles = StyleSheet.create({
  sidebar: { width: '25%' },
  clearOfButton: { paddingBottom: 80 },
  customers: {
    position: 'absolute',
    right: 16,
    bottom: 16,
    width: 56,
    height: 56,
    borderRadius: radius.pill,
    backgroundColor: getColorForPaymentMethod(ACCOUNT_PAYMENT_TYPE),
    boxShadow: '0 2px 8px rgba(0,0,0,0.3)',
  },
});
