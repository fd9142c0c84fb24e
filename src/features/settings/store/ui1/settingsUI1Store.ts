/*
 * Joins the catalogue, printer, permission, gift and void, customer screen and module pages into
 * one store. Each page module supplies an initial object and an action factory; sliceTools binds
 * the factory to that page's key, and the resulting actions are spread flat beside the pages. One
 * extra action restores all pages at once, and it is also passed to resetWithSession when the
 * module loads.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { FEATURE_GROUP_PAGE, featureGroupActions } from './featureGroups';
import { MENU_PAGE, menuActions } from './menus';
import { PRICE_TAG_PAGE, priceTagActions } from './priceTags';
import {
  PRINTER_PAGE,
  printerActions,
  REDIRECTION_PAGE,
  redirectionActions,
  TEMPLATE_PAGE,
  templateActions,
} from './printers';
import { PRODUCT_PAGE, productFormActions, productPageActions } from './products';
import {
  CUSTOMER_SCREEN_PAGE,
  customerScreenActions,
  GIFT_VOID_PAGE,
  giftVoidActions,
  MODULE_PAGE,
  moduleActions,
  PERMISSION_PAGE,
  permissionActions,
} from './smallPages';

/**
 * Serves as starting state, as reset target and as the source of the excluded field names, so a
 * page added here takes part in all three.
 */
const INITIAL = {
  su1Menu: MENU_PAGE,
  su1FeatureGroup: FEATURE_GROUP_PAGE,
  su1PriceTag: PRICE_TAG_PAGE,
  su1Printer: PRINTER_PAGE,
  su1PrinterTemplate: TEMPLATE_PAGE,
  su1PrinterRedirection: REDIRECTION_PAGE,
  su1Permission: PERMISSION_PAGE,
  su1GiftVoid: GIFT_VOID_PAGE,
  su1CustomerScreen: CUSTOMER_SCREEN_PAGE,
  su1Module: MODULE_PAGE,
  su1Product: PRODUCT_PAGE,
};

/**
 * Actions of all pages end up in one flat object, where a later spread replaces an earlier action
 * of the same name. Names must therefore be unique across pages, which the page-specific prefixes
 * provide.
 */
export function createSettingsUI1Slice(set: StoreSet<typeof INITIAL>) {
  // Picks the tools for one page by its key. The product page is bound twice because its actions
  // come from two factories that write to the same state.
  const slice = sliceTools(set, 'su1', INITIAL);
  return {
    ...INITIAL,
    ...menuActions(slice('su1Menu')),
    ...featureGroupActions(slice('su1FeatureGroup')),
    ...priceTagActions(slice('su1PriceTag')),
    ...printerActions(slice('su1Printer')),
    ...templateActions(slice('su1PrinterTemplate')),
    ...redirectionActions(slice('su1PrinterRedirection')),
    ...permissionActions(slice('su1Permission')),
    ...giftVoidActions(slice('su1GiftVoid')),
    ...customerScreenActions(slice('su1CustomerScreen')),
    ...moduleActions(slice('su1Module')),
    ...productPageActions(slice('su1Product')),
    ...productFormActions(slice('su1Product')),
    resetSettingsUI1State: fieldReset(set, 'su1/resetAll', INITIAL),
  };
}

/** Page and dialog state of the catalogue, printer, role, reason and customer display settings. */
export const useSettingsUI1Store = createZopStore('SettingsUI1', createSettingsUI1Slice, {
  excludedFields: Object.keys(INITIAL),
});

// Runs once at import, after the store exists. The reset function can be taken out of the state
// because it works through set and does not need to be read again later.
resetWithSession(useSettingsUI1Store.getState().resetSettingsUI1State);
