/*
 * Checks the phone layout against the real stores, with only the device type mocked. Each test
 * opens a ticket through openOnPhone, then moves between the tabs by pressing text as a user
 * would. The expected texts are the Turkish labels on screen.
 */
import { bigMenu, ticketOf } from '@dev/bench/samples';
import { renderSale } from '@dev/testing/renderSale';
import { fireEvent, screen } from '@testing-library/react-native';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import * as deviceType from '@/ui/useDeviceType';
import { SaleMobileView } from './SaleMobileView';

const LOCKED = /Bu adisyon kilitli/;

/**
 * Built once and shared by both tests, so a test must not change it.
 */
const categories = bigMenu(2000);

/**
 * The order matters: the reset comes first, since it would otherwise undo the menu and ticket set
 * after it, and rendering comes last so that the first draw already has both.
 */
function openOnPhone(ticket: Ticket) {
  const size = { isLandscape: false, screenWidth: 400, screenHeight: 800 };
  jest.spyOn(deviceType, 'useDeviceType').mockReturnValue({ ...size, isTablet: false, isMobile: true });
  useSaleStore.getState().resetSaleScreenState();
  showMenu({ categories, products: extractProductsFromCategories(categories) }, []);
  startTicket(ticket);
  return renderSale(<SaleMobileView loading={false} />);
}

jest.useFakeTimers();
// This undoes the device type spy but not the store contents, which openOnPhone resets itself.
afterEach(() => jest.restoreAllMocks());

test('the phone shows the basket badge on the products tab only', () => {
  openOnPhone(ticketOf(0));
  expect(screen.queryByText('Sepete Git')).toBeNull();
  fireEvent.press(screen.getByText('Çorba 1'));
  // The badge text carries the count and the total, and pressing it opens the basket tab.
  fireEvent.press(screen.getByText('1 ürün — 21,00'));
  expect(screen.getByRole('tab', { name: 'Sepet (1)', selected: true })).toBeOnTheScreen();
  expect([screen.queryByText('Sepete Git'), screen.queryByText('Kategori 0')]).toEqual([null, null]);
});

// The overlay must leave with the products tab, so a locked ticket's basket can still be read.
test('the lock overlay covers the menu but not the basket tab', () => {
  openOnPhone({ ...ticketOf(1), isLocked: true, lockedBy: 'Ayşe' });
  expect(screen.getByText(LOCKED)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Sepet (1)'));
  expect(screen.queryByText(LOCKED)).toBeNull();
});
