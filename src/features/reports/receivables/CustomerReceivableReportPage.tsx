/*
 * Shows the balances of customers with a summary, a selectable list and a phone dialog. The query
 * supplies the report, while the selected customer and the dialog's contents come from the shared
 * receivable state. Pressing a phone goes through `phoneCustomer`, and the dialog beside the page
 * follows that state.
 */
import { memo, useCallback } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { CustomerReceivableReport, CustomerTransactionReport } from '@/data/reports/reportRecords';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { LongList } from '../page/LongList';
import { type PageSkeleton, ReportPage } from '../page/ReportPage';
import { ReportSection } from '../page/ReportSection';
import { useCustomerReceivableReportQuery } from '../queries/reportQueries';
import { useCustomerReceivableState } from '../store/facadeHooks';
import { CustomerListItemInner, TableHeader } from './CustomerListItem';
import { CustomerReceivablePhoneModalInner } from './CustomerReceivablePhoneModal';
import { callPhone, phoneCustomer } from './customerPhones';
import { toBalanceFigures, toCountFigures } from './receivableFigures';

interface CustomerReceivableReportPageProps {
  isInitialized?: boolean;
  isTablet?: boolean;
  selectedBranchIds?: string[];
}

/** A narrower tablet would cut the names in the table, so it shows the phone's cards. */
const TABLE_MIN_WINDOW_WIDTH = 1200;

/**
 * One shared array keeps `customers` the same between renders while there is no report. A new
 * literal each time would defeat the `useCallback` below.
 */
const NO_CUSTOMERS: CustomerTransactionReport[] = [];

const SKELETON: PageSkeleton = {
  main: [[6, 48]],
  summary: [[5, 60]],
  phone: { main: [[4, 72]], summary: [[3, 60]] },
};

export const CustomerReceivableReportPageInner = memo(function CustomerReceivableReportPage({
  isInitialized = true,
  isTablet = true,
  selectedBranchIds,
}: CustomerReceivableReportPageProps) {
  // An empty selection becomes undefined, so that it shares one query key and one cached report
  // with no selection at all.
  const branchIds = selectedBranchIds?.length ? selectedBranchIds : undefined;
  const query = useCustomerReceivableReportQuery(isInitialized, branchIds);
  const { data: report } = query;
  const state = useCustomerReceivableState();

  const { width } = useWindowDimensions();
  // This chooses only the header and the form of the rows. The page layout still follows
  // `isTablet`, so a tablet with a window 1100 wide keeps its layout but lists cards.
  const showsTable = isTablet && width >= TABLE_MIN_WINDOW_WIDTH;
  const customers = report?.reports ?? NO_CUSTOMERS;
  // Taken out of the state so that the callback depends on these two values and not on the whole
  // state object.
  const { selectedCustomer, setSelectedCustomer } = state;
  // The callback changes only when the rows would look different. It depends on `showsTable` and
  // not on the width, so resizing from 1300 to 1250 keeps it.
  const renderCustomer = useCallback(
    (at: number) => {
      // The list asks by position, so a position without a customer must give null and not fail on
      // the missing id.
      const customer = customers[at];
      return customer ? (
        <CustomerListItemInner
          key={customer.customerId}
          customer={customer}
          isSelected={customer.customerId === selectedCustomer?.customerId}
          onSelect={setSelectedCustomer}
          onPhonePress={phoneCustomer}
          isTablet={showsTable}
        />
      ) : null;
    },
    [customers, selectedCustomer, setSelectedCustomer, showsTable],
  );
  return (
    <>
      <ReportPage
        query={query}
        skeleton={SKELETON}
        isEmpty={!customers.length}
        emptyMessage="Cari kaydı bulunamadı."
        isTablet={isTablet}
        scrolls={false}
        summary={report && <SummaryPanel report={report} isTablet={isTablet} />}
        main={
          <ReportSection title={isTablet ? 'Cari Bilgileri' : `Cari Bilgileri (${customers.length})`}>
            {showsTable ? <TableHeader /> : null}
            <LongList count={customers.length} renderRow={renderCustomer} style={ns.gap2} />
          </ReportSection>
        }
      />
      <CustomerReceivablePhoneModalInner
        visible={state.showPhoneModal}
        phones={state.selectedCustomerPhones}
        customerName={state.selectedCustomerName}
        onClose={state.closePhoneModal}
        onCallPhone={callPhone}
      />
    </>
  );
});

/**
 * The balances get a title, and the counts follow as a second section without one. On a phone, a
 * border and padding at the bottom close off the panel.
 */
function SummaryPanel({ report, isTablet }: { report: CustomerReceivableReport; isTablet: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.gap4, !isTablet && [ns.pb4, ns.borderB, theme.borderDefault]]}>
      <ReportSection title="Alacak/Borçlu Bakiye Özeti" figures={toBalanceFigures(report)} />
      <ReportSection figures={toCountFigures(report)} />
    </View>
  );
}
