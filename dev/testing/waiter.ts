/*
 * Plays a waiter by running the sale screen's real hooks together in one test hook, with small
 * functions in place of the dialogs, the table list and the kitchen printer. `startShift` loads
 * the department, menu and business date into the stores before it mounts that hook. `press` hands
 * the hook's latest result to an action and waits for the reloads it sets off; `order` and
 * `select` are built on it. The ticket lives in a shared store, so it outlasts a screen, and
 * `openTable` replaces the ticket before it mounts a new one.
 */
import { act, renderHook } from '@testing-library/react-native';
import {
  type AlertLevel,
  type AlertService,
  getAlertService,
  setAlertService,
} from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import type { RoleFlags } from '@/core/session/rights/permissions';
import { createProcessTime } from '@/core/utils/dates';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Product } from '@/data/menu/menuTypes';
import { currencyService } from '@/data/payments/currencyService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { tableService } from '@/data/tables/saleTableService';
import { tagService } from '@/data/tags/tagService';
import { discountService } from '@/data/tickets/discountService';
import { placeSplit } from '@/data/tickets/splits/placeSplit';
import { isLineInState, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { useSaleScreenState } from '@/features/sale/useSaleScreenState';
import { useProductSelection } from '@/features/ticket/adding/useProductSelection';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useTicketItemOperations } from '@/features/ticket/lines/useTicketItemOperations';
import { useTicketItemSelection } from '@/features/ticket/lines/useTicketItemSelection';
import { useTicketItemValidation } from '@/features/ticket/lines/useTicketItemValidation';
import { takeNewLines } from '@/features/ticket/sending/newLines';
import { openTicket } from '@/features/ticket/sending/openTicket';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { useTicketOperations } from '@/features/ticket/sending/useTicketOperations';
import { releaseSplit } from '@/features/ticket/splitting/returnSplits';
import { useTicketTagOperations } from '@/features/ticket/tags/useTicketTagOperations';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

export type Waiter = Awaited<ReturnType<typeof startShift>>;
export type Screen = Parameters<Parameters<Waiter['press']>[0]>[0];

const ignore = () => undefined;
/** Reloads the ticket, with up to two retries. */
const readAgain = async () => (await reloadTicket()) || (await reloadTicket()) || (await reloadTicket());
const editedTicket = () => useTicketProductSelectionStore.getState().tktCurrentTicket as Ticket;

/**
 * Throws rather than return a missing id, so paying or discounting an unsaved ticket stops the
 * test with a clear message.
 */
function editedTicketId(): string {
  const { id } = editedTicket();
  if (!id) throw new Error('The ticket is not saved');
  return id;
}

/** Drives the sale screen's hooks like a waiter, and records error messages and kitchen prints. */
export async function startShift() {
  const errors: string[] = [];
  const warnings: string[] = [];
  /** The lines sent to the kitchen by automatic prints. */
  const cooked: TicketItem[] = [];
  // The lines carried by the last navigation that had `splitItems`. `placeSplitLines` and
  // `leaveTableList` take them from here.
  let splitLines: TicketItem[] = [];
  // Name of the tag chosen last, or empty if there is none; `troubles` looks for it on the ticket.
  let chosenTag = '';
  // Reloads started by the tag dialog's `onSuccess`, which gives its caller nothing to wait for.
  // `press` waits for them instead.
  const reloads: Promise<unknown>[] = [];

  // Toasts arrive with a level, and only those of level "error" are kept. A toast of level
  // "warning" does not reach `warnings`, which holds `warning` alerts alone.
  const record = (text: string, level: AlertLevel) => void (level === 'error' && errors.push(text));
  setAlertService({
    success: ignore,
    warning: (text) => void warnings.push(text),
    info: ignore,
    error: (text) => record(text, 'error'),
    toast: record,
    // Every confirmation is answered with yes, so no action stops at a question.
    confirm: async () => true,
  } satisfies AlertService);

  const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
  // The first department serves as the hall: the menu, the tag groups and new tickets all depend
  // on it.
  const [hall] = departments;
  if (!hall) throw new Error('The branch has no department');
  const menu = await departmentService.getSalesCategories(hall.id);
  const businessDate = (await currencyService.getCurrentDate()) ?? '';
  useConfigStore.getState().setConfigBusinessDate({ date: businessDate, isOpen: true });
  useDepartmentStore.getState().deptSetTableScreenDeptBatch({
    departments,
    selectedDepartment: hall,
    ticketTagGroups: await tagService.getTicketTagGroups(hall.id),
  });
  const productOf = (id: string) => menu.products.find((product) => product.id === id) as Product;

  // Records the lines still marked `isNew`, then marks them as printed under the ticket's id.
  // Without an id the lines are recorded but no kitchen state is set, and without a ticket nothing
  // is recorded.
  const cook = (ticket: Ticket | null) => {
    const lines = (ticket?.products ?? []).filter((line) => line.isNew);
    cooked.push(...lines);
    if (ticket?.id) setKitchenState(ticket.id, lines, 'printed');
  };
  // The cast in `editedTicket` hides that there may be no ticket, hence the check before its lines
  // are taken.
  const printNewLines = () => cook(editedTicket() && takeNewLines(editedTicket()));

  function useScreen() {
    const state = useSaleScreenState();
    const onNavigate = (_: string, params?: { splitItems?: TicketItem[] }) => {
      // A navigation without lines keeps the earlier ones, so a split in progress is not lost on
      // the way.
      splitLines = params?.splitItems ?? splitLines;
    };
    const { canSplitItems } = useTicketItemValidation({
      ...state,
      userRole: { isAdmin: true } as RoleFlags,
      isLocked: false,
    });
    const tagDialog = useTicketTagOperations({
      ...state,
      callbacks: {
        onSuccess: () => void reloads.push(readAgain()),
        onClose: ignore,
        setSelectedTagGroup: state.setSelectedTagGroup,
      },
    });
    // All results are merged into one object. If two share a name the later one wins, so `dialogs`
    // comes last.
    return {
      ...useTicketOperations({
        ...state,
        allProducts: menu.products,
        updatePendingTicketsCount: async () => undefined,
        onNavigate,
        onAutoPrint: async (ticket) => cook(ticket),
      }),
      ...useProductSelection({
        ...state,
        isLocked: false,
        setShowSelectProductModal: ignore,
        onWarn: ignore,
      }),
      ...useTicketItemSelection({ ...state, isLocked: false, triggerTicketChange: ignore }),
      ...useTicketItemOperations({
        ...state,
        setShowEditProductModal: ignore,
        setShowExtraFeatureModal: ignore,
        setShowChangePriceModal: ignore,
        setShowChangeQuantityModal: ignore,
        setShowGiftModal: ignore,
        setShowVoidModal: ignore,
        setShowWasteModal: ignore,
        canSplitItems,
        onNavigate,
      }),
      chooseTag: (groupId: string, tagId: string): void => {
        const group = state.ticketTagGroups.find(({ id }) => id === groupId);
        const tag = group?.ticketTags.find(({ id }) => id === tagId);
        chosenTag = tag?.name ?? '';
        state.setSelectedTagGroup(group ?? null);
        tagDialog.resetState();
        if (tag) tagDialog.handleTagSelect(tag);
      },
      saveTag: tagDialog.handleSave,
      ...dialogs,
    };
  }

  /** Stand-ins for the dialogs and the table list. */
  const dialogs = {
    discount: async (percentage: number): Promise<void> => {
      // Stands outside the `try`, so an unsaved ticket fails the test instead of turning into a
      // recorded alert.
      const id = editedTicketId();
      try {
        await discountService.applyDiscount(id, 'Rate', percentage, 'tl');
        // Reloads so that the edited ticket shows the amounts the cloud worked out from the
        // discount.
        await readAgain();
      } catch (error) {
        getAlertService().error(String(error));
      }
    },
    /** Pays the remaining amount by default. */
    pay: async (paymentTypeId: string, part?: number): Promise<void> => {
      printNewLines();
      const { remainingAmount } = editedTicket();
      // With 100 remaining, `pay('x')` submits 100 and `pay('x', 30)` submits 30. Because of `??`,
      // a part of 0 is submitted as 0.
      const payment = { paymentTypeId, amount: part ?? remainingAmount, processTime: createProcessTime() };
      const { status } = await salePaymentService.submitPayment(editedTicketId(), payment);
      // Every status except "failed" leads to a reload, not just a plain success.
      if (status !== 'failed') await readAgain();
      else getAlertService().error('Ödeme kaydedilemedi. Lütfen tekrar deneyin.');
    },
    /** Stores the lines without printing them, as the discount dialog does. */
    store: async (): Promise<void> => {
      // The ticket is spread last, so a business date it already has takes precedence over
      // today's.
      if (!(await storeTicket({ businessDate, ...editedTicket() })))
        getAlertService().error('Ürünler gönderilemedi.');
    },
    placeSplitLines: async (tableId: string): Promise<void> => {
      const table = (await tableService.getAllSalesTables()).find(({ id }) => id === tableId);
      const head = { tableId, departmentId: hall.id, businessDate };
      // An occupied table takes the lines onto its current ticket. Otherwise the target is
      // described by table, department and business date.
      const target = table?.currentTicketId ? { ticketId: table.currentTicketId } : head;
      if (!(await placeSplit(splitLines, target))) getAlertService().error('Ürünler aktarılamadı.');
    },
    leaveTableList: () => releaseSplit(splitLines),
  };

  let screen = renderHook(useScreen);
  const press = (action: (screen: ReturnType<typeof useScreen>) => unknown) =>
    act(async () => {
      // Reads `result.current` at the time of the press, so the action gets the callbacks of the
      // latest render. Steps inside one action share that render; a step that depends on new state
      // needs a press of its own.
      await action(screen.result.current);
      // `splice(0)` empties the list as it hands over the promises, so the next press waits only
      // for its own reloads.
      await Promise.all(reloads.splice(0));
    });

  return {
    cooked,
    warnings,
    press,
    /** The remaining amount as stored on the ticket and as the footer computes it. */
    owed: () => [editedTicket().remainingAmount, ticketTotals(editedTicket()).remaining],
    /** The errors shown since the last call. */
    troubles: (): string[] => {
      // Passes when no tag was chosen. `chosenTag` is kept, so a missing tag is reported again on
      // each call, while the errors are emptied.
      const isTagged = !chosenTag || editedTicket().tags?.some(({ tagName }) => tagName === chosenTag);
      return [...errors.splice(0), ...(isTagged ? [] : ['The ticket lacks its tag'])];
    },
    /** Leaves the current ticket and opens the table's. An outdated table list shows the table as free. */
    openTable: async (tableId: string, { isListOutdated = false } = {}): Promise<void> => {
      // The old screen goes first, so its hooks no longer react while the ticket is replaced.
      screen.unmount();
      // Must run before `startTicket` replaces the ticket, or the new lines of the old one would
      // never reach `cooked`.
      printNewLines();
      const table = (await tableService.getAllSalesTables()).find(({ id }) => id === tableId);
      const opened = await openTicket({ ticketId: isListOutdated ? null : table?.currentTicketId, tableId });
      if (opened.status === 'failed') throw new Error(`Could not open ${tableId}`);
      const newTicket = { ...emptyTicketOf(hall), tableId, tableName: table?.name };
      // Fills the store before the new screen mounts, so its hooks start from this ticket.
      startTicket(opened.status === 'opened' ? opened.ticket : newTicket);
      screen = renderHook(useScreen);
    },
    /** Drops the screen and its ticket without printing, as when the application is killed. */
    crash: (): void => {
      screen.unmount();
      // No new screen is mounted here. Call `openTable` before the next `press`, which would
      // otherwise use the callbacks of the dead screen.
      useTicketProductSelectionStore.getState().tktResetTicketState();
    },
    order: async (productId: string, quantity = 1, properties: TicketItemProperty[] = []): Promise<void> => {
      const product = productOf(productId);
      await press((screen) => screen.addProductToTicket(product, quantity, undefined, null, properties));
    },
    /** Selects a line, then presses "+" `units` times to choose part of it. */
    select: async (productId: string, units = 0): Promise<void> => {
      await press((screen) => screen.clearTicketItemSelection());
      // The line must hold more than `units`, so that something stays behind: for 2 units a line
      // of 2 is passed over and a line of 3 is taken.
      const line = editedTicket().products.find(
        (each) => each.productId === productId && !isLineInState(each) && each.quantity > units,
      ) as TicketItem;
      await press((screen) => screen.handleTicketItemSelect(line));
      // One press per unit, so that each increase starts from the quantity the previous one
      // rendered.
      for (let unit = 0; unit < units; unit++) await press((screen) => screen.handleIncreaseQuantity());
    },
  };
}
