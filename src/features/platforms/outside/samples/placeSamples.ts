/*
 * Prepares a platform connector with a branch's menu, tax templates and settings and sends it one
 * made-up order. Trendyol and Yemeksepeti use shared services whose callbacks, and for the latter
 * also state, must be set before the order is created. Getir takes everything as arguments and
 * needs a second call to save its ticket. Trendyol and Yemeksepeti prefer the branch's stored
 * settings, while Getir works with the constants here.
 */
import { getAlertService } from '@/core/ports/alertService';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import type { ProductDraft } from '@/features/platforms/connectorCallbacks';
import { getirService } from '@/features/platforms/getir/getirService';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { trendyolFullService } from '@/features/platforms/trendyol/trendyolFullService';
import { getTrendyolIntegrationMatches } from '@/features/platforms/trendyol/trendyolMatches';
import { defaultTrendyolSettings, getTrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import type { YemeksepetiOrder } from '@/features/platforms/yemeksepeti/orderTypes';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { getYemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { saleScreenService } from '@/features/ticket/outside/saleScreenService';
import { createGetirOrderObject } from './getirSample';
import {
  createMenuProduct,
  getActiveMenuId,
  getActiveVatTemplates,
  loadMenuHost,
  toVatViews,
} from './sampleHost';
import { createTrendyolOrderObject } from './trendyolSample';
import { createYemeksepetiOrderObject } from './yemeksepetiSample';

// Each function passes a sample order through its platform's connector and returns whether a ticket was saved.

export interface SampleTarget {
  branchId: string;
  /** The package department. Stored settings may name another one for the ticket. */
  departmentId: string;
  /**
   * Handed to the connectors as the current business day, so they do not have to look it up.
   */
  businessDate: string;
}

/**
 * The department is left out of the type, so the compiler demands that it be added where these
 * settings are used.
 */
const GETIR_SETTINGS: Omit<GetirSettings, 'departmentId'> = {
  isEnable: true,
  isLogEnable: false,
  checkOrderTimeInSeconds: 5,
  baseAddress: '',
  posPluginAddress: '',
  pcName: '',
  apiKey: '',
  automaticallyAcceptOrder: false,
  isSoundNotificationEnable: false,
  agentName: 'ZuvORI',
  agentUser: '',
  getirYemekRestaurants: [],
};

/**
 * Used with the target's department when no stored settings name one. The empty addresses and
 * credentials are placeholders.
 */
const YEMEKSEPETI_SETTINGS = {
  isEnable: true,
  checkOrderTimeInSeconds: 35,
  middlewareAddress: '',
  pluginAddress: '',
  username: '',
  password: '',
  onlineSystemKey: '',
  automaticallyAcceptOrder: true,
  deliveryHeroRestaurants: [],
};

export async function placeTrendyolSample({ branchId, departmentId, businessDate }: SampleTarget) {
  const stored = await getTrendyolSettings(branchId);
  // Stored settings without a department are dropped as a whole and not filled in, so their other
  // values have no effect.
  const settings = stored?.departmentId ? stored : { ...defaultTrendyolSettings, departmentId };
  // The loads do not depend on each other and run together. If one fails, the function rejects
  // before any callback is set.
  const [host, vatTemplates, menuId] = await Promise.all([
    loadMenuHost(departmentId),
    getActiveVatTemplates(),
    getActiveMenuId(),
  ]);
  // The host's callbacks are spread first, so the entries below win where names collide.
  trendyolFullService.setCallbacks({
    ...host.callbacks,
    // Fetched when the connector asks, whereas the tax templates below were loaded beforehand.
    getIntegrationMatches: () => getTrendyolIntegrationMatches(branchId),
    getVatTemplates: () => toVatViews(vatTemplates),
    getBusinessDate: () => businessDate,
    getBranchId: () => branchId,
    // An empty menu id is turned into null as well.
    getMenuId: () => menuId || null,
    // The new product goes to the menu that was active when this function loaded its data.
    createProduct: ({ name, code, price, vatTemplateId, categoryId }) =>
      createMenuProduct(menuId, categoryId, { name, code, price, order: 0, vatTemplateId }),
    addProductToMenu: async () => true,
    updateTicketStatus: (ticketId, status) =>
      saleScreenService.updateTicketOrderStatus(ticketId, status, departmentId),
    // Errors reported this way are written to the debug log and not shown to the user.
    onError: (error, context) => console.debug(`[Trendyol Demo] ${context}:`, error),
  });
  const order = createTrendyolOrderObject();
  return Boolean(await trendyolFullService.autoCreateTrendyolOrder(order, settings, branchId, true));
}

export async function placeGetirSample({ branchId, departmentId, businessDate }: SampleTarget) {
  const vatTemplates = await getActiveVatTemplates();
  const { categories, products } = await saleScreenService.getSalesCategories(departmentId);
  const menuId = await getActiveMenuId();
  const order = createGetirOrderObject();
  // Creates the ticket without saving it through this function's own call; the result is needed
  // for the save below. The business date fills two parameters in a row. Messages of any level but
  // error are shown as successes with their title in front.
  const { ticket } = await getirService.autoCreateGetirOrder(
    order,
    { ...GETIR_SETTINGS, departmentId },
    categories,
    products,
    [],
    [],
    branchId,
    menuId,
    vatTemplates,
    businessDate,
    businessDate,
    (level, title, message) =>
      level === 'error'
        ? getAlertService().error(message)
        : getAlertService().success(`${title}: ${message}`),
  );
  // The same order object is passed again with the ticket, and the saved member of the answer
  // decides the result.
  return (await getirService.saveAndUpdateGetirOrder(ticket, order, [], branchId, departmentId, true)).saved;
}

export async function placeYemeksepetiSample({ branchId, departmentId, businessDate }: SampleTarget) {
  // Takes the first stored entry. An empty list leaves it undefined, and the defaults apply.
  const [stored] = await getYemeksepetiSettings(branchId);
  const [host, vatTemplates] = await Promise.all([loadMenuHost(departmentId), getActiveVatTemplates()]);
  // Must come before the order is created, since the service reads its menu, tax templates and
  // dates from this state and not from arguments. The list of package tickets starts empty.
  yemeksepetiFullService.updateState({
    yemeksepetiSettings: stored?.departmentId ? stored : { ...YEMEKSEPETI_SETTINGS, departmentId },
    salesPage: { categories: host.menu.categories, allProducts: host.menu.products },
    config: { branchVatTemplates: toVatViews(vatTemplates), businessDate },
    ticketOperations: { currentDate: businessDate },
    packagePage: { getAll: [] },
  });
  yemeksepetiFullService.setCallbacks({
    ...host.callbacks,
    // The same templates are also in the state above, so a change to one must be made to the
    // other.
    getVatTemplates: () => toVatViews(vatTemplates),
    // No menu id is offered here; createProduct looks up the active one by itself when it runs.
    getMenuId: () => null,
    createProduct: async (draft) =>
      createMenuProduct(await getActiveMenuId(), draft.categoryId, toSinglePortionProduct(draft), draft.code),
    // Reloads the sales categories before reporting success, unlike the Trendyol callback, which
    // returns true at once.
    addProductToMenu: async () => {
      await host.callbacks.getAllSalesCategories();
      return true;
    },
    // Reduces the tickets to their integration order id, with an empty string for those that have
    // none.
    getAllTickets: async (id) =>
      (await saleScreenService.getDepartmentTickets(id, 'None')).map((ticket) => ({
        integrationOrderId: ticket.integrationOrderId ?? '',
      })),
  });
  // Kept in a variable because the outcome is read from this very object after the call.
  const order: YemeksepetiOrder = createYemeksepetiOrderObject();
  await yemeksepetiFullService.autoCreateYemeksepetiOrder(order, false, true);
  // The connector returns nothing, but adds this member only after `saveTicket` has returned an id.
  return Boolean(order.integrationOrderId);
}

/**
 * The price goes on the product and on its single portion, which is named after the code: code
 * 'A1' at 40 gives a portion 'A1' at 40.
 */
const toSinglePortionProduct = ({ name, code, price, vatTemplateId }: ProductDraft) => ({
  name,
  code,
  price,
  color: '#ffffff',
  isComboMenu: false,
  isAutomaticSelection: false,
  isActive: true,
  order: 9999,
  vatTemplateId,
  currencyId: DEFAULT_CURRENCY_ID,
  portions: [{ name: code, portionCode: code, price, order: 0, isActive: true }],
  propertyGroups: [],
  comboMenuProducts: [],
});
