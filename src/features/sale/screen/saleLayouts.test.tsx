import { bigMenu, ticketOf } from '@dev/bench/samples';
import { renderSale } from '@dev/testing/renderSale';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Children, isValidElement, type ReactNode } from 'react';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import * as appText from '@/ui/controls/AppText';
import * as deviceType from '@/ui/useDeviceType';
import { SaleMobileView } from './SaleMobileView';
import { SaleScreenView } from './SaleScreenView';

const LOCKED = /başka bir kullanıcı tarafından kilitlenmiştir/;

const categories = bigMenu(2000);

function openSale(form: 'tablet' | 'phone', ticket: Ticket) {
  const isTablet = form === 'tablet';
  const size = { isLandscape: isTablet, screenWidth: isTablet ? 1280 : 400, screenHeight: 800 };
  jest.spyOn(deviceType, 'useDeviceType').mockReturnValue({ ...size, isTablet, isMobile: !isTablet });
  useSaleStore.getState().resetSaleScreenState();
  showMenu({ categories, products: extractProductsFromCategories(categories) }, []);
  startTicket(ticket);
  return renderSale(isTablet ? <SaleScreenView loading={false} /> : <SaleMobileView loading={false} />);
}

jest.useFakeTimers();
afterEach(() => jest.restoreAllMocks());

describe('renders on a ticket of 30 lines and a menu of 2,000 products', () => {
  /** Every card, category and row has a text of its own, so the texts rendered show which of them rendered. */
  async function textsRenderedBy(action: (sale: ReturnType<typeof openSale>) => void): Promise<string[]> {
    const renders = jest.spyOn(appText, 'AppText');
    const ticket = ticketOf(30);
    const products = ticket.products.map((line, at) => ({ ...line, productName: `Satır ${at}` }));
    const sale = openSale('tablet', { ...ticket, products });
    await act(() => jest.runOnlyPendingTimersAsync());
    expect(screen.getByText('Satır 0')).toBeOnTheScreen();
    renders.mockClear();
    await act(async () => action(sale));
    return renders.mock.calls.map(([{ children }]) => toText(children));
  }

  test('a product tap renders its new row, and no card, category or other row', async () => {
    const texts = await textsRenderedBy(() => fireEvent.press(screen.getByText('Çorba 1')));
    expect(texts.filter((text) => /^\p{L}+ \d+$/u.test(text))).toEqual(['Çorba 1']);
  });

  test('typing in the search renders matching cards and nothing of the basket', async () => {
    const texts = await textsRenderedBy(() =>
      fireEvent.changeText(screen.getByPlaceholderText('Arama...'), 'pide 7'),
    );
    expect(texts).toContain('Pide 71');
    expect(texts.filter((text) => !/^(Pide \d+|₺[\d,]+)$/.test(text))).toEqual([]);
  });
});

test('the phone shows the basket badge on the products tab only', () => {
  openSale('phone', ticketOf(0));
  expect(screen.queryByText('Sepete Git')).toBeNull();
  fireEvent.press(screen.getByText('Çorba 1'));
  fireEvent.press(screen.getByText('1 ürün — 21,00'));
  expect(screen.getByRole('tab', { name: 'Sepet (1)', selected: true })).toBeOnTheScreen();
  expect([screen.queryByText('Sepete Git'), screen.queryByText('Kategori 0')]).toEqual([null, null]);
});

test('the lock overlay covers the menu but not the basket tab', () => {
  openSale('phone', { ...ticketOf(1), isLocked: true, lockedBy: 'Ayşe' });
  expect(screen.getByText(LOCKED)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Sepet (1)'));
  expect(screen.queryByText(LOCKED)).toBeNull();
});

const toText = (children: ReactNode): string =>
  Children.toArray(children)
    .filter((child) => !isValidElement(child))
    .join('');
