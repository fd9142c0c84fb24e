import { log } from '@/core/log/logService';
import type { Department } from '@/data/departments/departmentTypes';
import type { SalesMenu } from '@/data/menu/menuTypes';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { toMenuBatch, toUsableTagGroups } from '@/features/ticket/departmentLists';
import { useDepartmentStore } from '@/features/ticket/departmentStore';

/** A list is absent until its query has data. */
export interface CachedLists {
  departments?: Department[];
  menu?: SalesMenu;
  tagGroups?: TicketTagGroup[];
  paymentTypes?: PaymentType[];
  currencies?: Currency[];
  printers?: Printer[];
  templates?: PrinterTemplate[];
  printerMaps?: PrinterMap[];
}

/** Writes the lists that differ from `previous` to their stores. */
export function copyLists(lists: CachedLists, previous: CachedLists, preferredDepartmentId?: string): void {
  const changed: CachedLists = Object.fromEntries(
    Object.entries(lists).filter(([name, list]) => list !== previous[name as keyof CachedLists]),
  );
  copyDepartmentLists(changed, preferredDepartmentId);
  copyPaymentLists(changed);
  if (changed.printers || changed.templates || changed.printerMaps) copyPrinterLists(lists);
}

function copyDepartmentLists({ departments, menu, tagGroups }: CachedLists, preferredId?: string): void {
  const { deptSelectedDepartment: selected, deptSetTableScreenDeptBatch } = useDepartmentStore.getState();
  const batch: Parameters<typeof deptSetTableScreenDeptBatch>[0] = {
    ...(menu && toMenuBatch(menu, selected?.id)),
    ...(tagGroups && { ticketTagGroups: toUsableTagGroups(tagGroups) }),
  };
  if (departments?.length) {
    batch.departments = departments;
    if (!selected)
      batch.selectedDepartment = departments.find(({ id }) => id === preferredId) ?? departments[0];
  }
  if (!Object.keys(batch).length) return;
  deptSetTableScreenDeptBatch(batch);
  log('Table', 'info', 'Departman verileri senkronize edildi', {
    hasDepartments: Boolean(batch.departments),
    hasCategories: Boolean(batch.salesCategories),
    isEmptyMenu: batch.isEmptyMenu,
  });
}

function copyPaymentLists({ paymentTypes, currencies }: CachedLists): void {
  const cart = usePaymentCartStore.getState();
  if (paymentTypes) {
    cart.setPaymentTypes(paymentTypes);
    log('Table', 'info', 'Ödeme tipleri senkronize edildi', { count: paymentTypes.length });
  }
  if (currencies) {
    cart.setPaymentCurrencies(currencies);
    log('Table', 'info', 'Döviz kurları senkronize edildi', { count: currencies.length });
  }
}

/** A list that is still loading keeps its stored value; emptying it would stop kitchen printing. */
function copyPrinterLists(lists: CachedLists): void {
  const { prtPrinters, prtTemplates, prtPrinterMaps, prtSetPrinterData } = usePrinterStore.getState();
  const { printers = prtPrinters, templates = prtTemplates, printerMaps = prtPrinterMaps } = lists;
  prtSetPrinterData({ printers, templates, printerMaps });
  log('Table', 'info', 'Yazıcı verileri senkronize edildi', {
    printerCount: printers.length,
    templateCount: templates.length,
  });
}
