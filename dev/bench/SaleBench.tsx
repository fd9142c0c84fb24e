// The real sale screen in a stack of its own, with a ticket of 30 lines and a menu of 2,000 products.

import { answer } from '@dev/testing/answers';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { create } from 'zustand';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { DepartmentType } from '@/core/types/departmentType';
import type { MainRoutes } from '@/data/mainRoutes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { SaleScreen } from '@/features/sale/screen/SaleScreen';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { AppText } from '@/ui/controls/AppText';
import { useUiStore } from '@/ui/store/uiStore';
import { ns } from '@/ui/theme/atomicStyles';
import { bigMenu, ticketOf, withProperties } from './samples';
import { buttonWith, frameDrawn, timeRuns } from './screenTimes';

/**
 * Supplies the department id under which the menu is put in the store, and is passed to SaleScreen
 * as its route parameter.
 */
const HALL = { id: 'hall', name: 'Salon', type: DepartmentType.AlaCarte };
/**
 * The spread comes first, so the id and the table fields are added on top of the 30 sample lines
 * and their totals.
 */
const TICKET = { ...ticketOf(30), id: 'ticket', tableId: 'table', tableName: 'Salon 1' };
/**
 * The currency sign closes the number: 'Çorba 1₺' does not fit 'Çorba 17', which is also on the
 * sample menu.
 */
const PLAIN_PRODUCT = 'Çorba 1₺';
/**
 * The product that openingTimes gives property groups, so a tap on it opens a dialog instead of
 * only adding a line.
 */
const DIALOG_PRODUCT = 'Salata 2₺';
const PAYMENT_TYPES = ['Nakit', 'Kredi Kartı', 'Havale', 'Açık Hesap'].map((name) => ({ id: name, name }));

const Stack = createNativeStackNavigator<MainRoutes>();
const navigation = createNavigationContainerRef<MainRoutes>();
/**
 * Lets the measuring functions, which run outside React, change what is mounted: isShown brings in
 * the whole bench, hasText a single text.
 */
const useBench = create(() => ({ isShown: false, hasText: false }));
/**
 * Stands below SaleScreen in the stack, so that there is an almost free screen to go back to
 * between two openings.
 */
const Blank = () => null;

export const useIsSaleBenchShown = () => useBench((bench) => bench.isShown);

export const SaleBench = () => (
  <QueryClientProvider client={queryClient}>
    <SafeAreaProvider>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="TableListScreen" component={Blank} />
          <Stack.Screen name="SaleScreen" component={SaleScreen} />
        </Stack.Navigator>
      </NavigationContainer>
      <SingleText />
    </SafeAreaProvider>
  </QueryClientProvider>
);

/**
 * Sits beside the navigator and not inside it, so switching it renders one text while the full
 * sale screen stays mounted. That gives the cost of a minimal update on a heavy page.
 */
const SingleText = () =>
  useBench((bench) => bench.hasText) ? <AppText style={ns.absolute}>Metin</AppText> : null;

/** The first and the later times, until the menu and the ticket are painted. Requests return at once. */
export async function openingTimes() {
  // Only 'Salata 2' gets property groups; the other 1,999 products stay plain.
  const categories = bigMenu(2000).map((category) => ({
    ...category,
    products: category.products?.map((product) =>
      product.name === 'Salata 2' ? withProperties(product) : product,
    ),
  }));
  // Replaces the request method for the rest of the page's life. The menu address is tested first,
  // then addresses with 'tickets/' get the one ticket, and other requests get an empty list.
  httpService.get = async (url) => {
    if (url.includes('PosMenu')) return answer({ categories });
    return answer(url.includes('tickets/') ? TICKET : []);
  };
  useDepartmentStore.getState().deptSetSalesCategories({ categories, departmentId: HALL.id });
  // Mounts the navigator. Navigation is possible only once its container is ready, hence the wait
  // that follows.
  useBench.setState({ isShown: true });
  await untilPainted(navigation.isReady);
  // Before the first run the blank screen is on top and there is nothing to go back to, so
  // canGoBack guards the call.
  const leave = () => navigation.canGoBack() && navigation.goBack();
  return timeRuns(7, leave, async () => {
    navigation.navigate('SaleScreen', { department: HALL, ticketId: TICKET.id });
    // The ticket lines and the menu cards can appear in different frames, so an opening counts as
    // finished only when both are there.
    await untilPainted(
      () => document.querySelector('[data-testid=basket-line]') && buttonWith(PLAIN_PRODUCT),
    );
  });
}

// The following need the screen that `openingTimes` leaves open.

export const singleTextTimes = () =>
  timeRuns(
    31,
    () => useBench.setState({ hasText: false }),
    () => useBench.setState({ hasText: true }),
  );

export function productTapTimes() {
  // Looked up once before the runs, so the search for the button is not part of a measured tap.
  const card = buttonWith(PLAIN_PRODUCT);
  // The ticket from before the first tap is kept and put back between runs. Each tap therefore
  // adds to the same lines, not to a ticket that grows, and the last restore leaves that ticket
  // for the next measurement.
  const { tktCurrentTicket, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  const restore = () => tktSetCurrentTicket(tktCurrentTicket);
  return timeRuns(31, restore, () => card.click()).finally(restore);
}

export async function productDialogTimes() {
  await frameDrawn();
  const card = buttonWith(DIALOG_PRODUCT);
  // A dialog left open would satisfy the [aria-modal] check at once, so dialogs are closed between
  // runs.
  return timeRuns(11, useUiStore.getState().mdlCloseAllModals, async () => {
    card.click();
    await untilPainted(() => document.querySelector('[aria-modal]'));
  }).finally(useUiStore.getState().mdlCloseAllModals);
}

export async function paymentDialogTimes() {
  const { tktCurrentTicket, tktSetCurrentTicket } = useTicketProductSelectionStore.getState();
  const { mdlOpenModal, mdlCloseAllModals } = useUiStore.getState();
  // The second spread replaces the lines and totals with those of 50 lines, while the id and the
  // table remain those of the open ticket.
  tktSetCurrentTicket({ ...TICKET, ...ticketOf(50) });
  usePaymentCartStore.getState().setPaymentTypes(PAYMENT_TYPES);
  const times = await timeRuns(11, mdlCloseAllModals, async () => {
    mdlOpenModal('mdlShowPaymentModal');
    // 'Köfte 0' is the name of the first sample line. Waiting for it, and not just for the dialog,
    // includes the time to draw the ticket's contents.
    await untilPainted(() => document.querySelector('[aria-modal]')?.textContent?.includes('Köfte 0'));
  });
  mdlCloseAllModals();
  tktSetCurrentTicket(tktCurrentTicket);
  return times;
}

export function categoryTimes() {
  // The untimed click on the first category comes between the timed ones, so each run measures the
  // same change from category 0 to category 1.
  const [first, second] = [buttonWith('Kategori 0'), buttonWith('Kategori 1')];
  const restore = () => first.click();
  return timeRuns(15, restore, () => second.click()).finally(restore);
}

/**
 * Looks only after a frame has been drawn, so even a condition that already holds costs one frame.
 * After 30 seconds it rejects, and because the time is checked first, a screen that appears later
 * than that still counts as failed.
 */
async function untilPainted(isShown: () => unknown): Promise<void> {
  const deadline = performance.now() + 30_000;
  do {
    await frameDrawn();
    if (performance.now() > deadline) throw new Error('The screen did not appear');
  } while (!isShown());
}
