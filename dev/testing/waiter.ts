import { act, renderHook } from '@testing-library/react-native';
import {
  type AlertLevel,
  type AlertService,
  getAlertService,
  setAlertService,
} from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import type { RoleFlags } from '@/core/session/permissions';
import { createProcessTime } from '@/core/utils/dates';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Product } from '@/data/menu/menuTypes';
import { currencyService } from '@/data/payments/currencyService';
import { tableService } from '@/data/tables/saleTableService';
import { tagService } from '@/data/tags/tagService';
import { ticketService } from '@/data/tickets/ticketService';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { useSaleScreenState } from '@/features/sale/useSaleScreenState';
import { useProductSelection } from '@/features/ticket/adding/useProductSelection';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { useTicketItemOperations } from '@/features/ticket/lines/useTicketItemOperations';
import { useTicketItemSelection } from '@/features/ticket/lines/useTicketItemSelection';
import { useTicketItemValidation } from '@/features/ticket/lines/useTicketItemValidation';
import { saleScreenService } from '@/features/ticket/saleScreenService';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { useTicketOperations } from '@/features/ticket/sending/useTicketOperations';
import { useTicketTagOperations } from '@/features/ticket/tags/useTicketTagOperations';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';

export type Waiter = Awaited<ReturnType<typeof startShift>>;
export type Screen = Parameters<Parameters<Waiter['press']>[0]>[0];

const ignore = () => undefined;
/** On a bad line a second or third time. */
const readAgain = async () => (await reloadTicket()) || (await reloadTicket()) || (await reloadTicket());
const editedTicket = () => useTicketProductSelectionStore.getState().tktCurrentTicket as Ticket;

/** A waiter in front of the sale screen: presses, reads the ticket, and hears what the till has to say. */
export async function startShift() {
  const errors: string[] = [];
  /** The lines that automatic prints have brought to the kitchen. */
  const cooked: TicketItem[] = [];
  let splitLines: TicketItem[] = [];
  let chosenTag = '';
  const reloads: Promise<unknown>[] = [];

  const tell = (text: string, level: AlertLevel) => void (level === 'error' && errors.push(text));
  setAlertService({
    success: ignore,
    warning: ignore,
    info: ignore,
    error: (text) => tell(text, 'error'),
    toast: tell,
    confirm: async () => true,
  } satisfies AlertService);

  const departments = (await departmentService.getAllDepartments()) as SaleDepartment[];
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

  function useScreen() {
    const state = useSaleScreenState();
    const onNavigate = (_: string, params?: { splitItems?: TicketItem[] }) => {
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
    return {
      ...useTicketOperations({
        ...state,
        allProducts: menu.products,
        updatePendingTicketsCount: async () => undefined,
        onNavigate,
        onAutoPrint: async ({ products }) => void cooked.push(...products.filter((line) => line.isNew)),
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

  /** The parts of the dialogs and the table list that the other operations lead to. */
  const dialogs = {
    discount: async (percentage: number): Promise<void> => {
      const { id = '' } = editedTicket();
      try {
        await saleScreenService.applyDiscount(id, 'Rate', percentage, 'tl');
        await readAgain();
      } catch (error) {
        getAlertService().error(String(error));
      }
    },
    /** The whole rest when no amount is given. */
    pay: async (paymentTypeId: string, part?: number): Promise<void> => {
      const { id = '', remainingAmount } = editedTicket();
      const payment = { paymentTypeId, amount: part ?? remainingAmount, processTime: createProcessTime() };
      if (await saleScreenService.addPayment(id, payment)) await readAgain();
      else getAlertService().error('Ödeme kaydedilemedi. Lütfen tekrar deneyin.');
    },
    placeSplitLines: async (tableId: string): Promise<void> => {
      const ticket = { ...emptyTicketOf(hall), tableId, businessDate, products: splitLines };
      if (!(await storeTicket(ticket))) getAlertService().error('Yeni adisyon oluşturulamadı.');
    },
  };

  let screen = renderHook(useScreen);
  const press = (action: (screen: ReturnType<typeof useScreen>) => unknown) =>
    act(async () => {
      await action(screen.result.current);
      await Promise.all(reloads.splice(0));
    });

  return {
    cooked,
    press,
    /** What is left to pay, by the ticket and by its footer. */
    owed: () => [editedTicket().remainingAmount, ticketTotals(editedTicket()).remaining],
    /** What has failed since the waiter last looked. */
    troubles: (): string[] => {
      const isTagged = !chosenTag || editedTicket().tags?.some(({ tagName }) => tagName === chosenTag);
      return [...errors.splice(0), ...(isTagged ? [] : ['The ticket lacks its tag'])];
    },
    /** Comes from the table list, to the table's ticket or to a new one. */
    openTable: async (tableId: string): Promise<void> => {
      screen.unmount();
      const table = (await tableService.getAllSalesTables()).find(({ id }) => id === tableId);
      const ticketId = table?.currentTicketId;
      const ticket = ticketId ? await ticketService.getTicketById(ticketId) : null;
      const newTicket = { ...emptyTicketOf(hall), tableId, tableName: table?.name };
      startTicket(ticket ? withNewLines(ticket) : newTicket);
      screen = renderHook(useScreen);
    },
    order: async (productId: string, quantity = 1, properties: TicketItemProperty[] = []): Promise<void> => {
      const product = productOf(productId);
      await press((screen) => screen.addProductToTicket(product, quantity, undefined, null, properties));
    },
    /** Selects a line, and as many of its units when the kitchen has it. */
    select: async (productId: string, units = 0): Promise<void> => {
      await press((screen) => screen.clearTicketItemSelection());
      const line = editedTicket().products.find((each) => each.productId === productId) as TicketItem;
      await press((screen) => screen.handleTicketItemSelect(line));
      for (let unit = 0; unit < units; unit++) await press((screen) => screen.handleIncreaseQuantity());
    },
  };
}
