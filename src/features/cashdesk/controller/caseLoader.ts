import { getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import { useConfigStore } from '@/core/session/configStore';
import { useCaseCustomerTransactionsQuery } from '@/data/cashDesk/caseQueries';
import { caseService } from '@/data/cashDesk/caseService';
import { queryKeys } from '@/data/queryKeys';
import { reportsService } from '@/data/reports/reportsService';
import { NO_BUSINESS_DATE } from '@/data/workPeriods/cyclesService';
import { showFailure } from '@/ui/feedback/showFailure';
import { findAccountBalance } from '../accountBalance';
import { useCaseEndOfDayStore } from '../store/caseEndOfDayStore';

const LOAD_FAILED = 'Veriler yuklenirken bir hata olustu';

const desk = () => useCaseEndOfDayStore.getState();

export type CaseLoader = ReturnType<typeof createCaseLoader>;

/** The reads of one visit to the cash desk. They write to the store only between `open` and `close`. */
export function createCaseLoader(onNoBusinessDate: () => void) {
  let isOpen = false;
  let newestLoad = 0;
  /** The day whose movements are in the store. */
  let storedDay: string | null = null;

  /** Loads the day ("YYYY-MM-DD"); without one, reads the business date first. */
  async function getData(day?: string | null) {
    if (!isOpen) return;
    desk().setCpLoading(true);
    if (day) return loadDay(day);

    const businessDate = await reportsService.getCurrentDate();
    if (!isOpen) return;
    if (!businessDate) {
      desk().setCpLoading(false);
      // The till knows of a day, so the read has failed.
      if (useConfigStore.getState().configBusinessDate) getAlertService().error(NO_BUSINESS_DATE);
      return onNoBusinessDate();
    }
    desk().setCpBusinessDate(businessDate);
    // The user may have picked a day in the meantime.
    await getData(desk().cpSelectedDate ?? businessDate);
  }

  /** Another till may have begun the next day since this screen was opened: bookings must not go to the old one. */
  async function refreshBusinessDate() {
    const businessDate = await reportsService.getCurrentDate();
    if (!isOpen || !businessDate || businessDate === desk().cpBusinessDate) return;
    desk().setCpBusinessDate(businessDate);
    if (!desk().cpSelectedDate) await getData(businessDate);
  }

  async function loadDay(day: string) {
    const load = ++newestLoad;
    const isNewest = () => isOpen && load === newestLoad;
    if (storedDay && storedDay !== day) {
      storedDay = null;
      desk().setCpDataBulk({ transactions: [], accountTransactions: [], caseStatus: null });
    }
    try {
      const branch = await caseService.getBranchSettings();
      if (!isNewest()) return;
      if (branch.success && branch.data) {
        desk().setCpPaymentTypes(branch.data.settings?.usedPaymentTypes ?? []);
        desk().setCpCurrencies(branch.data.settings?.usedCurrencies ?? []);
      }

      const result = await caseService.getCaseTransactions(day);
      if (!isNewest()) return;
      if (result.success) {
        storedDay = day;
        if (!result.data) return;
        desk().setCpDataBulk({
          transactions: result.data.transactions ?? [],
          accountTransactions: result.data.accountTransactions ?? [],
          caseStatus: result.data.caseStatus ?? null,
        });
      } else if (!storedDay) {
        // Without a message, the empty list would look like a day without movements.
        getAlertService().error(result.error || LOAD_FAILED);
      }
    } catch (error) {
      if (isNewest()) showFailure(error, LOAD_FAILED);
    } finally {
      if (isNewest()) desk().setCpLoading(false);
    }
  }

  async function reloadCustomer() {
    const customerId = desk().cpSelectedCustomer?.id;
    if (!customerId) return;
    // A read that is still running was sent before this booking, and the cache would return its result.
    await queryClient.cancelQueries({ queryKey: queryKeys.caseCustomerTransactions(customerId) });
    const movements = await useCaseCustomerTransactionsQuery.fetch(customerId).catch(() => null);
    const customer = desk().cpSelectedCustomer;
    if (!movements || !isOpen || customer?.id !== customerId) return;
    desk().setCpCustomerAccounts(movements);
    const balance = findAccountBalance(movements);
    if (balance !== undefined) desk().setCpSelectedCustomer({ ...customer, balance });
  }

  return {
    getData,
    refreshBusinessDate,
    reloadCustomer,
    reloadDay: () => getData(desk().cpSelectedDate ?? desk().cpBusinessDate),
    open() {
      isOpen = true;
    },
    close() {
      isOpen = false;
      storedDay = null;
      desk().resetCpPageState();
    },
  };
}
