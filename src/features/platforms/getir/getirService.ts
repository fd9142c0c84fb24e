/*
 * Merges the connector's services into one object, so that callers need a single import. The
 * members are copied by spreading, so if two services share a name, the one spread later wins.
 */
import { getirAuthService } from './getirAuthService';
import { getirMenuMatchService } from './getirMenuMatchService';
import { getirOrderService } from './getirOrderService';
import { getirRestaurantService } from './getirRestaurantService';
import { getirSettingsService } from './getirSettings';
import { getirPrintService } from './tickets/getirPrintService';
import { getirProductService } from './tickets/getirProductService';
import { getirTicketService } from './tickets/getirTicketService';

const { getRestaurantInfo, ...auth } = getirAuthService;
/**
 * Left out of the merged object; callers reach it through getirRestaurantService or its own
 * export.
 */
const { updateGetirProductSaleStatusViaProxy, ...restaurants } = getirRestaurantService;
/**
 * These two are likewise held back, and the rest of the matching service is spread.
 */
const { createInitialGetirMenuMatchContext, createEmptyIntegrationMatch, ...matching } =
  getirMenuMatchService;

/** The whole connector under one name. */
export const getirService = {
  ...auth,
  getRestaurantInfo,
  ...restaurants,
  ...getirOrderService,
  ...matching,
  ...getirProductService,
  ...getirTicketService,
  ...getirPrintService,
  ...getirSettingsService,
};

export default getirService;
