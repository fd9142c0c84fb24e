/*
 * Brings a visit to the sale screen from its route to a ready ticket. The awaited reads come
 * first: the ticket, the layout preferences and the menu. Then one synchronous run of store writes
 * selects the department, sets the ticket and the lookups, and ends by clearing the loading flag.
 * A refused menu or a failed ticket read leaves for the table list before any of those writes.
 * Options are fetched through `latest()`, so prices and lookups that arrive during the reads still
 * count.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { type BusinessDate, useConfigStore } from '@/core/session/configStore';
import { storageService } from '@/core/session/storageService';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import { errorText } from '@/core/utils/errors';
import type { MainRoutes } from '@/data/mainRoutes';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { findDepartment, holdMenu, selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { toShownMenu } from '@/features/ticket/menu/showMenu';
import { warnOfUnknownCharges } from '@/features/ticket/moving/loadDepartmentMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { syncCacheData } from '@/features/ticket/syncCacheData';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { useIsMounted } from '@/ui/useIsMounted';
import type { SaleNavigation } from '../wiring/saleNavigation';
import { chooseDepartment, findMenu, findTicket } from './startUpReads';

interface Lookups {
  businessDateData?: BusinessDate | null;
  paymentTypesData?: PaymentType[];
  currenciesData?: Currency[];
  printersData?: Printer[];
  printerTemplatesData?: PrinterTemplate[];
  printerMapsData?: PrinterMap[];
}

interface StartUpOptions extends Lookups {
  navigation: SaleNavigation;
  routeParams?: MainRoutes['SaleScreen'];
  /**
   * May be empty. The department must then come from the route, and `start` puts that single
   * record into the store.
   */
  storeDepartmentsFromSlice: SaleDepartment[];
  priceTagsData?: PriceTag[];
  /** Resolves once the menu, the prices and the printers are known, or take too long. */
  whenSettled?: Promise<void>;
  /**
   * Both flags lead to a warning and do not stop the start-up.
   */
  areChargesOutdated?: boolean;
  areChargesUnknown?: boolean;
}

/** `startSaleScreen` settles the department, the menu and the ticket of a visit, or returns to the table list. */
export function useNativeSaleScreenInit(options: OptionsSource<StartUpOptions>) {
  const isMounted = useIsMounted();
  return useOperations(options, (latest) => ({
    startSaleScreen: (): Promise<void> =>
      start(latest, isMounted).catch((error) => {
        log('Sale', 'error', 'Sale screen start-up failed', { error });
        // The user may have left during the reads. A late failure must not show a message or clear
        // the loading flag of another visit.
        if (!isMounted()) return;
        const text = errorText(error, 'Satış ekranı yüklenirken beklenmeyen bir hata oluştu.');
        getAlertService().toast(text, 'error');
        useSaleStore.getState().setSaleLoading(false);
      }),
  }));
}

async function start(latest: () => StartUpOptions, isMounted: () => boolean): Promise<void> {
  // Taken once, so the whole start-up works on one route and one department list.
  const { navigation, routeParams = {}, storeDepartmentsFromSlice, whenSettled } = latest();
  // `sale` is a snapshot from before the reads, so use it for its setters and not for its values.
  const sale = useSaleStore.getState();
  sale.setSaleLoading(true);
  const choice = chooseDepartment(storeDepartmentsFromSlice, routeParams.department);
  if (!choice) return navigation.popTo('TableListScreen');

  // These do not depend on each other and run together. Failed preferences become null and do not
  // stop the sale. Without `whenSettled` there is nothing to wait for.
  const [ticket, preferences] = await Promise.all([
    findTicket(choice.selectedDepartment, routeParams),
    Promise.all([storageService.getSaleLayoutMode(), storageService.getShowProductImages()]).catch(
      () => null,
    ),
    whenSettled,
  ]);
  // The table plan may show another hall than that of the bill, which has its own menu and prices.
  const { departments: known, selectedDepartment: wanted } = choice;
  // This needs the ticket, which is why the menu read cannot join the parallel reads above.
  const department = findDepartment(known, wanted.type, ticket?.departmentId) ?? wanted;
  const menu = await findMenu(department.id);
  if (!isMounted()) return;
  // If both reads fail, the message is that of the menu.
  if ('refusal' in menu || !ticket) {
    if ('refusal' in menu) getAlertService().toast(menu.refusal, menu.level);
    else getAlertService().toast('Adisyon bilgisi yüklenemedi.', 'error');
    return navigation.popTo('TableListScreen');
  }

  // No await from here on, so that the screen renders once with the whole result.
  const shown = toShownMenu(menu, latest().priceTagsData ?? []);
  if (menu.source === 'outdated' || latest().areChargesOutdated) {
    getAlertService().toast('Güncel fiyatlar alınamadı. Son bilinen fiyatlar kullanılıyor.', 'warning');
  }
  if (latest().areChargesUnknown) warnOfUnknownCharges();
  const departments = useDepartmentStore.getState();
  // Clearing the mark for an outdated menu would let `findMenu` return it as current on the next
  // visit.
  if (menu.source === 'cloud') {
    holdMenu(department.id, menu.categories);
    departments.deptSetIsMenuOutdated(false);
  }
  // The snapshot was taken after the reads, so a list that arrived meanwhile is not replaced by
  // the route's single record.
  if (!departments.deptDepartments.length) departments.deptSetDepartments(choice.departments);
  selectDepartment(department);
  departments.deptSetIsPackSaleScreen(
    isPackageOrTakeaway(routeParams.department?.type) || department.type === DepartmentType.Package,
  );
  const { tktSetCurrentTicket, tktSetLastOrderIndex } = useTicketProductSelectionStore.getState();
  tktSetCurrentTicket(ticket);
  // The 0 covers a ticket without lines, for which `Math.max()` gives -Infinity. Indexes 1, 3 and
  // undefined give 3.
  tktSetLastOrderIndex(Math.max(0, ...ticket.products.map(({ orderIndex }) => orderIndex ?? 0)));
  storeLookups(latest());
  if (preferences) {
    sale.setSaleCategoryLayoutMode(preferences[0]);
    sale.setSaleShowProductImages(preferences[1]);
  }
  // `useCurrentMenu` takes the end of loading as the sign that the first menu is shown, so the
  // flag and the menu go into one write.
  sale.setSaleScreenInitBatch({
    saleLoading: false,
    saleIsTableOrderScreen: true,
    saleIsNewPackOrder: routeParams.createNewTicket === true,
    saleCategories: shown.categories,
    saleProducts: shown.products,
    saleParentCategories: shown.parentCategories,
    saleSubCategories: shown.subCategories,
    saleSelectedCategory: shown.selectedCategory,
    saleSelectedSubCategory: shown.selectedSubCategory,
    saleFilteredProducts: shown.filteredProducts,
  });
}

/** Copies query results into the stores. A missing or empty list leaves the store as it is. */
export function storeLookups(lookups: Lookups): void {
  const { businessDateData, printersData: printers } = lookups;
  // The home screen, which stays mounted, notices the end of the day.
  if (businessDateData) useConfigStore.getState().setConfigBusinessDate(businessDateData);

  const { resolvedPaymentTypes, resolvedCurrencies } = syncCacheData(lookups);
  if (resolvedPaymentTypes) usePaymentCartStore.getState().setPaymentTypes(resolvedPaymentTypes);
  if (resolvedCurrencies) usePaymentCartStore.getState().setPaymentCurrencies(resolvedCurrencies);

  const { printerTemplatesData: templates, printerMapsData: printerMaps } = lookups;
  // Templates and maps are stored together with printers. Without printers they are skipped, even
  // if they have arrived.
  if (printers?.length) usePrinterStore.getState().prtSetPrinterData({ printers, templates, printerMaps });
}
