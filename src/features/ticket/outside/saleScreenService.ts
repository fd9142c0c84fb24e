/*
 * Merges the functions of many data services into one object for the sale side. It adds no logic
 * of its own: the spreads copy each service's own properties when the module loads, so a function
 * replaced on a service later is not picked up here. If two services share a name, the one spread
 * later wins.
 */
import { settingsService } from '@/data/branches/outside/settingsService';
import { customerService } from '@/data/customers/customerService';
import { departmentService } from '@/data/departments/saleDepartmentService';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { printerService } from '@/data/printers/outside/salePrinterService';
import { reasonService } from '@/data/reasons/reasonService';
import { tableService } from '@/data/tables/saleTableService';
import { tagService } from '@/data/tags/tagService';
import { discountService } from '@/data/tickets/discountService';
import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { ticketService } from '@/data/tickets/ticketService';

/** @public */
export { SalePaymentMethod } from '@/data/payments/paymentTypes';

/**
 * These three lines take one function out of each service, so that the spreads below do not
 * include it. Code that needs one of them has to import its service directly.
 */
const { getDefaultCurrency, ...currencies } = currencyService;
const { getTotalDiscountAmount, ...discounts } = discountService;
const { submitPayment, ...payments } = salePaymentService;

/** A facade over the sale-side services. */
export const saleScreenService = {
  ...departmentService,
  ...tableService,
  ...printerService,
  ...customerService,
  ...tagService,
  ...reasonService,
  ...integrationService,
  ...discounts,
  ...currencies,
  ...ticketService,
  ...ticketItemService,
  ...payments,
  ...settingsService,
  ...openTicketService,
};
