/*
 * Holds the state of the kitchen screen (ktn fields) and of the order display (od fields) in one
 * store. The two initial objects define the fields, their types and the values that resets return
 * to. Every change to the items or status of a single order runs through one edit helper that
 * finds the order by id, while pushes and reloads replace the whole list. The end of a session
 * resets all fields; a change of branch keeps the three that belong to the device.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { patch } from '@/core/store/draftLists';
import { fieldSetters } from '@/core/store/fieldSetters';
import type { DisplayOrder, KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import type { KitchenTab } from './orders/flowSteps';
import {
  itemsOf,
  type KitchenOrder,
  type KitchenOrderItem,
  type PreparationStatus,
} from './orders/kitchenOrder';
import type { KitchenView } from './orders/kitchenView';

const PAGE_SIZE = 50;
/**
 * Spread into each change of tab, so that a newly opened tab starts with 50 orders again and not
 * with the count the last one had reached.
 */
const FIRST_PAGE = { ktnDisplayedOrdersCount: PAGE_SIZE };
/**
 * Typed as unknown so that includes accepts whatever type an item's state has.
 */
const SET_ASIDE_STATES: unknown[] = ['Returned', 'Gift', 'Void', 'Waste'];

const KITCHEN = {
  ktnOrders: [] as KitchenOrder[],
  ktnLoading: false,
  ktnIsConnected: false,
  ktnActiveTab: 'ongoing' as KitchenView['activeTab'],
  ktnViewMode: 'standard' as KitchenView['viewMode'],
  ktnCustomActiveTab: '',
  ktnCustomTabs: [] as KitchenTab[],
  ...FIRST_PAGE,
  ktnSettingsForm: {
    isEnable: false,
    customFlowEnabled: false,
    customFlowSteps: [] as KitchenFlowStep[],
    saving: false,
  },
};

/**
 * odSignalrLoading starts as true because the display waits for its first push, while odLoading is
 * true only during a request.
 */
const ORDER_DISPLAY = {
  odPreparingOrders: [] as DisplayOrder[],
  odPreparedOrders: [] as DisplayOrder[],
  odVisiblePreparingOrders: [] as DisplayOrder[],
  odVisiblePreparedOrders: [] as DisplayOrder[],
  odIsRotated: false,
  odLoading: false,
  odError: null as string | null,
  odSignalrLoading: true,
  odSignalrConnected: false,
};

const INITIAL = { ...KITCHEN, ...ORDER_DISPLAY };
/**
 * Derived from the initial values, which is why empty lists and null carry a cast there: without
 * it their types would be too narrow to fill.
 */
type Fields = typeof INITIAL;

export const createKitchenOrderDisplaySlice = (set: StoreSet<Fields>) => ({
  ...INITIAL,
  ...kitchenActions(set),
  ...orderEdits(set),
  ...orderDisplayActions(set),
});

/**
 * The field names are taken from INITIAL, so a new field joins the excluded ones without a change
 * here.
 */
export const useKitchenOrderDisplayStore = createZopStore(
  'KitchenOrderDisplay',
  createKitchenOrderDisplaySlice,
  {
    excludedFields: Object.keys(INITIAL),
  },
);

onSessionEnded(() => useKitchenOrderDisplayStore.setState(INITIAL));
onBranchChanged(() => {
  // How the screen is mounted and what it shows belong to the device, not to the branch.
  const { ktnActiveTab, ktnViewMode, odIsRotated } = useKitchenOrderDisplayStore.getState();
  // The kept values must come after INITIAL in the object, or the defaults would overwrite them.
  useKitchenOrderDisplayStore.setState({ ...INITIAL, ktnActiveTab, ktnViewMode, odIsRotated });
});

function kitchenActions(set: StoreSet<Fields>) {
  return {
    ...fieldSetters(set, null, {
      setKtnOrders: 'ktnOrders',
      setKtnLoading: 'ktnLoading',
      setKtnIsConnected: 'ktnIsConnected',
      setKtnViewMode: 'ktnViewMode',
      setKtnCustomTabs: 'ktnCustomTabs',
    }),
    setKtnActiveTab: (ktnActiveTab: KitchenView['activeTab']) => set({ ktnActiveTab, ...FIRST_PAGE }),
    setKtnCustomActiveTab: (ktnCustomActiveTab: string) => set({ ktnCustomActiveTab, ...FIRST_PAGE }),
    // Raises the limit by one page: 50, then 100, then 150. It does not check how many orders
    // exist.
    loadMoreKtnOrders: () =>
      set((state) => {
        state.ktnDisplayedOrdersCount += PAGE_SIZE;
      }),
    resetKtnDisplayedOrdersCount: () => set(FIRST_PAGE),
    setKtnSettingsField: (part: Partial<Fields['ktnSettingsForm']>) =>
      set((state) => patch(state.ktnSettingsForm, part)),
    resetKtnSettingsForm: () => set({ ktnSettingsForm: KITCHEN.ktnSettingsForm }),
    // Resets the kitchen half with its view mode, tabs and settings form; the order display keeps
    // its state.
    clearKtnScreen: () => set(KITCHEN),
  };
}

function orderEdits(set: StoreSet<Fields>) {
  // Changes the chosen items of one order and, if given, the order itself. An unknown order id
  // changes nothing in the list.
  const edit = (
    orderId: string,
    isChosen: (item: KitchenOrderItem) => boolean,
    itemChange: Partial<KitchenOrderItem>,
    orderChange: Partial<KitchenOrder> = {},
  ) =>
    set((state) => {
      const order = state.ktnOrders.find(({ id }) => id === orderId);
      // Done before the check for chosen items, so a change that concerns only the order takes
      // effect although no item is chosen.
      patch(order, orderChange);
      if (!order || !itemsOf(order).some(isChosen)) return;
      // Changed items become new objects and the others stay the same ones. A caller that holds an
      // item from before still sees its old status, which the undo of a refused request depends
      // on.
      order.items = itemsOf(order).map((item) => (isChosen(item) ? { ...item, ...itemChange } : item));
    });

  return {
    updateKtnItemPreparationStatus: (
      orderId: string,
      itemId: string,
      preparationStatus: PreparationStatus,
      isPrepared: boolean,
    ) => edit(orderId, ({ id }) => id === itemId, { preparationStatus, isPrepared }),
    updateKtnItemStep: (orderId: string, itemId: string, step: string | null) =>
      edit(orderId, ({ id }) => id === itemId, { step }),
    updateAllKtnItemsStep: (orderId: string, step: string) => edit(orderId, () => true, { step }),
    // Items that were returned, given away, voided or wasted, or that carry a reason, keep their
    // status, yet the order as a whole is completed. Of a plain item and one in state "Gift", only
    // the plain one becomes prepared.
    markAllKtnItemsPrepared: (orderId: string) =>
      edit(
        orderId,
        (item) => !SET_ASIDE_STATES.includes(item.state) && !item.reasonId,
        { preparationStatus: 'Prepared', isPrepared: true },
        { orderStatus: 'Prepared', status: 'completed' },
      ),
    // Chooses no item on purpose: only the order's own two fields change.
    updateKtnOrderStatus: (orderId: string, orderStatus: string, status: KitchenOrder['status']) =>
      edit(orderId, () => false, {}, { orderStatus, status }),
  };
}

function orderDisplayActions(set: StoreSet<Fields>) {
  // Sets both lists in one update, so an order that moves from one to the other is not seen in
  // both or in neither.
  const setOdOrders = (odPreparingOrders: DisplayOrder[], odPreparedOrders: DisplayOrder[]) =>
    set({ odPreparingOrders, odPreparedOrders });

  return {
    ...fieldSetters(set, null, {
      setOdRotated: 'odIsRotated',
      setOdLoading: 'odLoading',
      setOdError: 'odError',
      setOdSignalrLoading: 'odSignalrLoading',
      setOdSignalrConnected: 'odSignalrConnected',
    }),
    setOdOrders,
    setOdAllOrders: setOdOrders,
    // The visible lists are separate fields that setOdOrders leaves alone, so they have to be
    // calculated again after new orders arrive.
    setOdVisibleOrders: (odVisiblePreparingOrders: DisplayOrder[], odVisiblePreparedOrders: DisplayOrder[]) =>
      set({ odVisiblePreparingOrders, odVisiblePreparedOrders }),
    toggleOdRotated: () =>
      set((state) => {
        state.odIsRotated = !state.odIsRotated;
      }),
    resetOdState: () => set(ORDER_DISPLAY),
  };
}
