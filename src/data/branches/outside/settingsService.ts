/*
 * Gathers in one call the data that the table order page and the sale screen need. Each loader
 * runs the reads of several services side by side and returns them as one flat object, with the
 * menu split into categories and products. It also offers the branch settings read alone and
 * passes on the table settings update.
 */
import { departmentService } from '@/data/departments/saleDepartmentService';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { printerService } from '@/data/printers/outside/salePrinterService';
import { QUIET, restCalls } from '@/data/restCalls';
import { tableService } from '@/data/tables/saleTableService';
import { tagService } from '@/data/tags/tagService';
import type { BranchSettingsResponse } from '../branchSettingsTypes';
import { updateTableSettings } from '../updateTableSettings';

const { call } = restCalls('transactions', 'Settings', QUIET);

export const settingsService = {
  /** Uses the current branch; the id argument is ignored. */
  getBranchSettings,
  startTableOrderPage,
  startSaleScreen,
  updateTableSettings,
};

/**
 * Missing data becomes `null`, so callers have one empty value to check.
 */
async function getBranchSettings(_branchId?: string): Promise<BranchSettingsResponse | null> {
  const options = { failureText: 'Şube ayarları getirme hatası' };
  return (
    (await call<BranchSettingsResponse>('get', 'definitions/branch-settings', undefined, options)).data ??
    null
  );
}

/** Loads the data of the table order page. Failed reads give empty values. */
async function startTableOrderPage(departmentId: string, branchId: string, withoutTables = true) {
  // The names on the left follow the order of the calls, so a call added or moved must be added or
  // moved in both lists. Tables are left out by default: `tables` is then an empty array and no
  // request is made for them.
  const [paymentTypes, currentDate, currencies, printers, printerTemplates, tables] = await Promise.all([
    currencyService.getPaymentTypes(),
    currencyService.getCurrentDate(),
    currencyService.getCurrencies(),
    printerService.getAllPrinters(),
    printerService.getPrinterTemplates(),
    withoutTables ? [] : tableService.getAllSalesTables(),
  ]);
  // This group starts only when the whole first group has finished, though it uses none of its
  // results. If a call in either group rejects, the whole load rejects.
  const [menu, branchSettings, ticketTagGroups, integrations, couriers] = await Promise.all([
    departmentService.getSalesCategories(departmentId),
    getBranchSettings(branchId),
    tagService.getTicketTagGroups(departmentId),
    integrationService.getIntegrations(),
    integrationService.getBranchCouriers(),
  ]);
  return {
    paymentTypes,
    currencies,
    currentDate,
    printers,
    printerTemplates,
    tables,
    categories: menu.categories,
    products: menu.products,
    branchSettings,
    ticketTagGroups,
    integrations,
    couriers,
  };
}

/** Loads the data of the sale screen. Failed reads give empty values. */
async function startSaleScreen(departmentId: string, branchId: string) {
  // Seven reads in a single group, so the wait is about as long as the slowest one. Unlike the
  // order page, the tables are always read here, and printers, integrations and couriers are not.
  const [menu, paymentTypes, currencies, tables, ticketTagGroups, branchSettings, currentDate] =
    await Promise.all([
      departmentService.getSalesCategories(departmentId),
      currencyService.getPaymentTypes(),
      currencyService.getCurrencies(),
      tableService.getAllSalesTables(),
      tagService.getTicketTagGroups(departmentId),
      getBranchSettings(branchId),
      currencyService.getCurrentDate(),
    ]);
  return {
    categories: menu.categories,
    products: menu.products,
    paymentTypes,
    currencies,
    tables,
    ticketTagGroups,
    branchSettings,
    currentDate,
  };
}
