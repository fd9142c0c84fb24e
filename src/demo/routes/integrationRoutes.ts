/*
 * Stands in for the marketplace, payment and fiscal device services in the demo. Catalogue reads
 * return fixtures, while matches and incoming orders are empty, so no marketplace order arrives
 * through these routes. Fiscal info reports a non-fiscal terminal whatever its id, and single
 * orders and basket details are null. Two small helpers fix the reply shape: nothing gives a bare
 * list, dataList an object around one.
 */
import { echo, noopMutation, ok } from '../demoResponses';
import { type DemoRoute, del, get, post, put } from '../demoRouteTable';
import {
  demoGetirCategories,
  demoGetirProducts,
  demoIntegrations,
  demoTrendyolCategories,
  demoTrendyolProducts,
  demoYemeksepetiProducts,
  demoYemeksepetiRestaurants,
} from '../fixtures/integrations';
import { demoSettingsBranchMenuProducts } from '../fixtures/settingsMenu';

/**
 * Builds a new empty array per request, so a caller that adds to its reply does not affect the
 * next one.
 */
const nothing = () => ok([]);
/**
 * Returns a handler, not a reply: the rows are bound once when the routes are built and wrapped
 * again for each request. The array itself is therefore the same one each time.
 */
const dataList = (rows: object[]) => () => ok({ dataList: rows });

/**
 * Reply shapes differ by path: categories, products and matches under a marketplace come wrapped
 * in dataList, its orders and restaurants without that wrapper. The named all-integration-matches
 * entries answer just like the :type one after them.
 */
export const integrationRoutes: DemoRoute[] = [
  get('integrations/v1/integrations', () => ok(demoIntegrations)),
  post('integrations/v1/integrations', echo),
  put('integrations/v1/integrations', echo),
  del('integrations/v1/integrations', noopMutation),
  // The platform relay echoes the request without contacting a platform.
  post('integrations/v1/integrations/post-integration', echo),
  post('integrations/v1/integrations/setintegrationlog', noopMutation),
  get('integrations/v1/integrations/getbranchcounter', () => ok(0)),
  get('integrations/v1/integrations/all-integration-matches/GetirYemek', nothing),
  get('integrations/v1/integrations/all-integration-matches/TrendyolYemek', nothing),
  get('integrations/v1/integrations/all-integration-matches/:type', nothing),
  post('integrations/v1/integrations/set-integration-matches', noopMutation),
  del('integrations/v1/integrations/delete-integration-matches', noopMutation),
  get('integrations/v1/integrations/GetAllBranchMenuProduct', () => ok(demoSettingsBranchMenuProducts)),
  post('integrations/v1/integrations/UpdateBranchMenuProductMarketplace', noopMutation),

  get('integrations/v1/getir/categories', dataList(demoGetirCategories)),
  get('integrations/v1/getir/products', dataList(demoGetirProducts)),
  get('integrations/v1/getir/matches', dataList([])),
  get('integrations/v1/getir/orders', nothing),
  post('integrations/v1/getir/orders/accept', noopMutation),
  post('integrations/v1/getir/orders/reject', noopMutation),

  get('integrations/v1/trendyol/categories', dataList(demoTrendyolCategories)),
  get('integrations/v1/trendyol/products', dataList(demoTrendyolProducts)),
  get('integrations/v1/trendyol/matches', dataList([])),
  get('integrations/v1/trendyol/orders', nothing),

  get('integrations/v1/yemeksepeti/products', dataList(demoYemeksepetiProducts)),
  get('integrations/v1/yemeksepeti/matches', dataList([])),
  get('integrations/v1/yemeksepeti/restaurants', () => ok(demoYemeksepetiRestaurants)),
  get('integrations/v1/yemeksepeti/orders', nothing),
  get('integrations/v1/yemeksepeti/orders/:id', () => ok(null)),

  post('transactions/v1/pavointegration/payment', noopMutation),
  post('transactions/v1/pavointegration/tickets', noopMutation),

  get('integrations/v1/beko/getfiscalinfo/:terminalId', () => ok({ isFiscal: false })),
  post('integrations/v1/beko/sendbasket', noopMutation),
  post('integrations/v1/beko/sendinstant-basket', noopMutation),
  post('integrations/v1/beko/update-basket', noopMutation),
  post('integrations/v1/beko/delete-basket', noopMutation),
  get('integrations/v1/beko/basket-details/:terminalId/:basketId', () => ok(null)),

  post('integrations/v1/tickets', echo),
  put('integrations/v1/tickets', echo),
  del('integrations/v1/tickets', noopMutation),
];
