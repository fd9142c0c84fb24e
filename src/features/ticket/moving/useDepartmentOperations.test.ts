/*
 * Runs the hook that moves a bill between departments and checks what the sale store, the alerts
 * and the dialog callbacks end up with. openDepartment renders the hook, serve decides what the
 * reads return, and a test that moves the bill stubs the patch itself. The setters for the
 * selected category and the filtered products write to the real sale store, so the assertions read
 * the menu from there. Several tests hold a response back until a later step, which fixes the
 * order in which the answers arrive.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { type SaleDepartment, useDepartmentStore } from '../departmentStore';
import { useSaleStore } from '../saleStore';
import { useDepartmentOperations } from './useDepartmentOperations';

const HALL: SaleDepartment = { id: 'hall', name: 'Salon', type: 1 };
const COUNTER: SaleDepartment = { id: 'counter', name: 'Gel-Al', type: 3 };

/**
 * Category, product and portion share one id, so a price list entry for the portion 'tea' applies
 * to the product of makeCategory('tea', 100).
 */
const makeCategory = (id: string, price: number): SalesCategory => ({
  id,
  name: id,
  products: [{ id, name: id, price, portions: [{ id, name: 'Tam', price }] }],
});
/**
 * Reprices the tea portion alone: where the menu says 100, the tests expect the product to show
 * 80.
 */
const happyHour = {
  id: 'happy',
  name: 'Mutlu Saat',
  isActive: true,
  priceTagProducts: [{ portionId: 'tea', price: 80, isSalable: true }],
};

const alerts = hearAlerts();
const setShowChangeDepartmentModal = jest.fn();
const setPendingTicketsCount = jest.fn();

/**
 * The hook gets this same ticket throughout, and openDepartment ignores setTicket. For the hook,
 * the bill therefore stays in the hall, at its table, even after a successful move.
 */
const ticket = makeTicket({ id: 't1', departmentId: 'hall', tableId: 'table' });

/**
 * Reads of the bill itself get the unchanged ticket, so the handler of a test has to deal just
 * with the other reads, such as menus and price lists.
 */
const serve = (get: typeof httpService.get): void =>
  void jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => (url.includes('tickets/t1') ? answer(ticket) : get(url)));

/**
 * The selected department is the initial prop, so rerender can switch it while the ticket stays
 * the same. The ticket keeps the hall as its department even when the counter is the one selected.
 */
function openDepartment(selectedDepartment: SaleDepartment) {
  const ignore = () => undefined;
  return renderHook(
    (department: SaleDepartment) =>
      useDepartmentOperations({
        ticket,
        departments: [HALL, COUNTER],
        selectedDepartment: department,
        setTicket: ignore,
        setSelectedDepartment: ignore,
        setPendingTicketsCount,
        setShowChangeDepartmentModal,
        setCategories: ignore,
        setProducts: ignore,
        setParentCategories: ignore,
        setSelectedCategory: useSaleStore.getState().setSaleSelectedCategory,
        setFilteredProducts: useSaleStore.getState().setSaleFilteredProducts,
      }),
    { initialProps: selectedDepartment },
  );
}

// The array is a shared constant, so it is emptied in place. Alerts left over from the test before
// would break the exact comparisons.
beforeEach(() => {
  alerts.length = 0;
});
afterAll(() => queryClient.clear());

// In the first case the category that comes first holds just a product priced 0 and is passed
// over: tea is selected instead, and its 100 becomes 80. The last case has no categories at all,
// which makes the menu read fail, and it must look the same as an empty menu.
test.each([
  {
    menu: 'sellable products at the prices of the active list',
    categories: [makeCategory('free', 0), makeCategory('tea', 100)],
    shown: { category: 'tea', products: [['tea', 80]] },
  },
  {
    menu: 'nothing and a warning when it is empty',
    categories: [],
    shown: { category: undefined, products: [] },
    warning: 'Yeni departmanda menü veya ürün bulunmamaktadır.',
  },
  {
    menu: 'nothing when it cannot be read',
    shown: { category: undefined, products: [] },
    warning: 'Yeni departmanda menü veya ürün bulunmamaktadır.',
  },
])('after a department change the menu shows $menu', async ({ categories, shown, warning }) => {
  // Stands for the menu of the department that is left. Without it, a load that cleared nothing
  // would still pass the two cases that expect an empty menu.
  const soup = makeCategory('soup', 60);
  useSaleStore.setState({ saleSelectedCategory: soup, saleFilteredProducts: soup.products });
  jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  serve(async (url) => {
    if (url.includes('price-tags')) return answer({ dataList: [happyHour] });
    return categories ? answer({ categories }) : noAnswer;
  });

  const { result } = openDepartment(HALL);
  await act(() => result.current.handleChangeDepartmentSave(COUNTER));
  const { saleSelectedCategory, saleFilteredProducts } = useSaleStore.getState();
  expect({
    category: saleSelectedCategory?.id,
    products: saleFilteredProducts.map(({ id, price }) => [id, price]),
  }).toEqual(shown);
  // The order matters: the move is reported before the menu is loaded, so the warning about the
  // menu comes second.
  expect(alerts).toEqual(['Departman değiştirildi.', ...(warning ? [warning] : [])]);
});

// The terrace copies the hall except for its id, so it has the same type and the bill keeps its
// table. The counter has another type, and the table is given up.
test.each([
  { to: { ...HALL, id: 'terrace' }, tableId: 'table' },
  { to: COUNTER, tableId: null },
])('a bill that moves from the hall to $to.id has the table $tableId', async ({ to, tableId }) => {
  const patch = jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  serve(async () => noAnswer);
  const { result } = openDepartment(HALL);
  await act(() => result.current.handleChangeDepartmentSave(to));
  // The table must be sent as an explicit null when it is given up: a missing newTableId would not
  // match.
  expect(patch.mock.lastCall?.[1]).toMatchObject({ newTableId: tableId });
});

// The counter is selected while the ticket belongs to the hall, and a menu is served for the hall
// alone. Soup can appear only if the dialog goes by the ticket's department.
test("opening the dialog shows the menu of the ticket's department", async () => {
  serve(async (url) =>
    url.includes('hall') ? answer({ categories: [makeCategory('soup', 60)] }) : noAnswer,
  );
  const { result } = openDepartment(COUNTER);
  await act(() => result.current.handleChangeDepartment());
  expect(useSaleStore.getState().saleFilteredProducts).toMatchObject([{ id: 'soup', price: 60 }]);
});

test('a menu that arrives after the next department was chosen is not shown', async () => {
  let arrive: (() => void) | undefined;
  jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  serve(async (url) => {
    if (!url.includes('PosMenu')) return noAnswer;
    if (url.includes('counter')) return answer({ categories: [makeCategory('tea', 100)] });
    // The hall's menu, requested when the dialog opens, waits here until arrive is called. The
    // counter's menu was answered above without a wait.
    await new Promise<void>((resolve) => {
      arrive = resolve;
    });
    return answer({ categories: [makeCategory('soup', 60)] });
  });
  const { result } = openDepartment(COUNTER);
  await act(() => result.current.handleChangeDepartment());
  await act(() => result.current.handleChangeDepartmentSave(COUNTER));
  // Releases the soup menu after the counter's menu is in place. It must not replace the tea.
  await act(async () => arrive?.());
  expect(useSaleStore.getState().saleFilteredProducts).toMatchObject([{ id: 'tea' }]);
});

test('the last known price list still applies when it cannot be read again', async () => {
  // This list comes from the store, since the request for price lists gets no answer below. Tea
  // must still cost 80, not the 100 of the menu.
  useDepartmentStore.getState().deptSetPriceLists([happyHour]);
  jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  const menu = answer({ categories: [makeCategory('tea', 100)] });
  serve(async (url) => (url.includes('PosMenu') ? menu : noAnswer));
  const { result } = openDepartment(HALL);
  await act(() => result.current.handleChangeDepartmentSave(COUNTER));
  expect(useSaleStore.getState().saleFilteredProducts).toMatchObject([{ price: 80 }]);
});

test("a department change lasts until the new department's mandatory labels are known", async () => {
  // Labels cached by an earlier test could make the request unnecessary, and the change would then
  // finish without the wait that is tested here.
  queryClient.clear();
  let arrive = () => {};
  jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  serve(async (url) => {
    if (url.includes('ticket-tag-groups')) await new Promise<void>((resolve) => (arrive = resolve));
    return answer({ categories: [makeCategory('tea', 100)] });
  });
  const { result } = openDepartment(HALL);
  let isDone = false;
  // Not awaited at this point, because the change cannot finish before arrive is called further
  // down.
  const change = result.current.handleChangeDepartmentSave(COUNTER).then(() => {
    isDone = true;
  });
  // Gives the steps that are not held back 20 ms to run. A change that did not wait for the labels
  // would be done by then.
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(isDone).toBe(false);
  await act(async () => arrive());
  await change;
});

test("an exception while loading the menu takes the old department's products off sale", async () => {
  useSaleStore.setState({ saleFilteredProducts: makeCategory('soup', 60).products });
  jest.spyOn(httpService, 'patch').mockResolvedValue(answer());
  serve(async () => noAnswer);
  // Unlike noAnswer, which is an ordinary result, this makes the call itself reject, so the load
  // takes its exception path.
  jest.spyOn(departmentService, 'getSalesCategories').mockRejectedValueOnce(new Error(''));

  const { result } = openDepartment(HALL);
  await act(() => result.current.handleChangeDepartmentSave(COUNTER));
  expect(useSaleStore.getState().saleFilteredProducts).toEqual([]);
  // The move itself succeeded, so its message stays, and the failed menu is reported separately.
  expect(alerts).toEqual(['Departman değiştirildi.', expect.stringContaining('Kategoriler yüklenemedi.')]);
});

test('shows an error and closes the dialog when the move throws', async () => {
  // The mock is shared by the tests above, and their successful moves also close the dialog. Such
  // a call could satisfy the last assertion without this one closing anything.
  setShowChangeDepartmentModal.mockClear();
  jest.spyOn(httpService, 'patch').mockRejectedValue(new Error());
  const { result } = openDepartment(HALL);
  await act(() => result.current.handleChangeDepartmentSave(COUNTER));
  expect(alerts).toEqual(['Departman değiştirme işlemi başarısız oldu.']);
  expect(setShowChangeDepartmentModal).toHaveBeenCalledWith(false);
});

test('ignores a held ticket count that arrives after the department changed', async () => {
  let reply: (() => void) | undefined;
  serve(
    () =>
      new Promise((resolve) => {
        // Two empty entries are enough, since just their number is reported.
        reply = () => resolve(answer({ dataList: [{}, {}] }));
      }),
  );
  const { result, rerender } = openDepartment(COUNTER);
  // Starts a count, switches the selected department while the count is pending, and only then
  // lets the answer in.
  const count = async (department: SaleDepartment) => {
    const counted = result.current.updatePendingTicketsCount();
    rerender(department);
    reply?.();
    await counted;
  };
  // The first count begins and ends at the counter and reports 2. The second begins at the counter
  // and ends in the hall, so it is dropped. The third begins in the hall, where nothing can be on
  // hold, and reports 0.
  await count(COUNTER);
  await count(HALL);
  await count(HALL);
  expect(setPendingTicketsCount.mock.calls).toEqual([[2], [0]]);
});
