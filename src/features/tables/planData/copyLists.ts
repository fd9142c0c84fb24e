/*
 * Passes lists from the query cache on to the department, payment and printer stores, so that code
 * reading those stores gets the same data. copyLists first narrows the input to the lists that
 * changed, then each helper writes its own group. The groups treat absent and empty lists
 * differently, so their conditions are not interchangeable.
 */
import { log } from '@/core/log/logService';
import type { Department } from '@/data/departments/departmentTypes';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { toUsableTagGroups } from '@/features/ticket/departmentLists';
import { useDepartmentStore } from '@/features/ticket/departmentStore';

/** A list is absent until its query has data. */
export interface CachedLists {
  departments?: Department[];
  tagGroups?: TicketTagGroup[];
  paymentTypes?: PaymentType[];
  currencies?: Currency[];
  printers?: Printer[];
  templates?: PrinterTemplate[];
  printerMaps?: PrinterMap[];
}

/** Writes the lists that differ from `previous` to their stores. */
export function copyLists(lists: CachedLists, previous: CachedLists): void {
  // Compares by reference: a list changed in place is skipped, and an equal list in a new array is
  // copied again.
  const changed: CachedLists = Object.fromEntries(
    Object.entries(lists).filter(([name, list]) => list !== previous[name as keyof CachedLists]),
  );
  copyDepartmentLists(changed);
  copyPaymentLists(changed);
  // One changed printer list sends all three, taken from lists and not from changed, so the
  // unchanged ones do not arrive as undefined.
  if (changed.printers || changed.templates || changed.printerMaps) copyPrinterLists(lists);
}

function copyDepartmentLists({ departments, tagGroups }: CachedLists): void {
  // An empty department list is not copied, so the stored departments stay. An empty tag group
  // list does count, because an empty array is truthy.
  const hasDepartments = Boolean(departments?.length);
  if (!hasDepartments && !tagGroups) return;
  useDepartmentStore.getState().deptSetTableScreenDeptBatch({
    ...(hasDepartments && { departments }),
    ...(tagGroups && { ticketTagGroups: toUsableTagGroups(tagGroups) }),
  });
  log('Table', 'info', 'Departman verileri senkronize edildi', { hasDepartments });
}

/**
 * Here an empty list is written and replaces what the cart store had; just an absent one is
 * skipped.
 */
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

function copyPrinterLists({ printers, templates, printerMaps }: CachedLists): void {
  usePrinterStore.getState().prtSetPrinterData({ printers, templates, printerMaps });
  // Fetched again after the write, because a state object taken earlier would hold the old lists.
  // Counting from the store also works when an argument is absent.
  const { prtPrinters, prtTemplates } = usePrinterStore.getState();
  log('Table', 'info', 'Yazıcı verileri senkronize edildi', {
    printerCount: prtPrinters.length,
    templateCount: prtTemplates.length,
  });
}
