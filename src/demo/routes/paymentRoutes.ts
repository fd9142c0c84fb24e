/*
 * Answers requests for payment types, currencies, VAT, reasons, ticket tags and price tags from
 * fixtures. Several paths can lead to the same fixture, so a change to one shows up under all of
 * them, including the combined lookups reply built from allLookups. Detail reads pass the path ID
 * to okById together with the list to search, and writes go to echo or noopMutation.
 */
import { echo, noopMutation, ok, okById, okList } from '../demoResponses';
import { type DemoRoute, del, get, post, put } from '../demoRouteTable';
import { demoGiftReasons, demoTicketTagGroups, demoVoidReasons, demoWasteReasons } from '../fixtures/lookups';
import {
  demoCurrencies,
  demoPaymentTypes,
  demoPriceTags,
  demoVats,
  demoVatTemplates,
} from '../fixtures/payments';
import { DEMO_MENU_MAIN_ID } from '../fixtures/settingsMenu';

/** Returned for every lookup type. */
const allLookups = {
  paymentTypes: demoPaymentTypes,
  currencies: demoCurrencies,
  vats: demoVats,
  vatTemplates: demoVatTemplates,
  giftReasons: demoGiftReasons,
  voidReasons: demoVoidReasons,
  wasteReasons: demoWasteReasons,
};

/**
 * Payment types are reachable under three paths and must stay the same list in each. The price tag
 * detail differs from the price tag list: map builds new objects that carry menuId set to
 * DEMO_MENU_MAIN_ID, and okById then searches those. The spread copies leave demoPriceTags itself
 * unchanged, so the list read does not gain a menuId from this. As menuId comes after the spread,
 * it replaces one the fixture might already have. VATs and both tag lists use okList, while the
 * other reads of whole lists use ok.
 */
export const paymentRoutes: DemoRoute[] = [
  get('transactions/v1/definitions/payment-types', () => ok(demoPaymentTypes)),
  get('backoffice/v1/definitions/payment-types', () => ok(demoPaymentTypes)),
  get('backoffice/v1/payment-types', () => ok(demoPaymentTypes)),
  post('backoffice/v1/payment-types', echo),
  put('backoffice/v1/payment-types', echo),
  del('backoffice/v1/payment-types', noopMutation),

  get('transactions/v1/definitions/currencies', () => ok(demoCurrencies)),
  get('backoffice/v1/definitions/currencies', () => ok(demoCurrencies)),
  post('backoffice/v1/definitions/currencies', echo),
  put('backoffice/v1/definitions/currencies', echo),
  del('backoffice/v1/definitions/currencies', noopMutation),

  get('backoffice/v1/definitions/vats', () => okList(demoVats, true)),
  get('backoffice/v1/definitions/vat-templates', () => ok(demoVatTemplates)),
  post('backoffice/v1/definitions/vats', echo),
  put('backoffice/v1/definitions/vats', echo),
  del('backoffice/v1/definitions/vats', noopMutation),

  get('transactions/v1/definitions/lookups', () => ok(allLookups)),
  get('backoffice/v1/definitions/gift-reasons', () => ok(demoGiftReasons)),
  get('backoffice/v1/definitions/void-reasons', () => ok(demoVoidReasons)),
  get('backoffice/v1/definitions/waste-reasons', () => ok(demoWasteReasons)),
  post('backoffice/v1/definitions/gift-reasons', echo),
  post('backoffice/v1/definitions/void-reasons', echo),
  post('backoffice/v1/definitions/waste-reasons', echo),

  get('backoffice/v1/tags/ticket-tags', () => okList(demoTicketTagGroups, true)),
  get('backoffice/v1/tags/ticket-tags/:id', ({ params }) => okById(demoTicketTagGroups, params.id)),
  post('backoffice/v1/tags/ticket-tags', echo),
  put('backoffice/v1/tags/ticket-tags', echo),
  del('backoffice/v1/tags/ticket-tags', noopMutation),

  get('backoffice/v1/tags/price-tags', () => okList(demoPriceTags, true)),
  get('backoffice/v1/tags/price-tags/:id', ({ params }) =>
    okById(
      demoPriceTags.map((list) => ({ ...list, menuId: DEMO_MENU_MAIN_ID })),
      params.id,
    ),
  ),
  post('backoffice/v1/tags/price-tags', echo),
  put('backoffice/v1/tags/price-tags', echo),
  del('backoffice/v1/tags/price-tags', noopMutation),
];
