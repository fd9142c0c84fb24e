/*
 * Merges the fields and actions of four slices into one store, then hands that store to the HTTP
 * layer as a side effect of the first import.
 */
import { registerHttpServiceStores } from '@/core/http/sessionSource';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { CUSTOMER_PICKER, createCustomerPickerSlice } from './customerPickerSlice';
import { createOpenTicketsSlice, OPEN_TICKETS } from './openTicketsSlice';
import { createSaleDialogsSlice, SALE_DIALOGS } from './saleDialogsSlice';
import { createScreenStateSlice, SCREEN_STATE } from './screenStateSlice';

/**
 * The slices share one flat namespace: if two used the same key, the later spread would silently
 * win. The prefixes keep them apart.
 */
const FIELDS = { ...SCREEN_STATE, ...SALE_DIALOGS, ...OPEN_TICKETS, ...CUSTOMER_PICKER };

export const createUiModalSidebarSlice = (set: StoreSet<typeof FIELDS>) => ({
  ...createScreenStateSlice(set),
  ...createSaleDialogsSlice(set),
  ...createOpenTicketsSlice(set),
  ...createCustomerPickerSlice(set),
});

/** UI state shared between screens. Not persisted. */
export const useUiStore = createZopStore('UiModalSidebar', createUiModalSidebarSlice, {
  excludedFields: Object.keys(FIELDS),
});

registerHttpServiceStores({ uiStore: useUiStore });
