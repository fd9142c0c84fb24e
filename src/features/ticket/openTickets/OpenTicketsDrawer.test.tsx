/*
 * Renders the drawer of open tickets with fake timers and with HTTP reads that the test controls.
 * The list is answered at once, but the read of a single ticket stays pending until sendTicket
 * answers it, so a test chooses the order in which tickets arrive. This is how the tests check
 * which ticket is opened after a failure, a second press or a close.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { type DrawerVariant, END_OF_DAY_VARIANT, SALE_VARIANT } from './drawerVariants';
import { OpenTicketsDrawer } from './OpenTicketsDrawer';

const NOTE = 'Pastayı saat dokuzda getirin';
/**
 * The first row has amounts and a note but no date, the second has a date but no note, so a text
 * found on the screen can be tied to its row.
 */
const ROWS = [
  {
    id: 'a',
    ticketNumber: 'T-1',
    tableName: 'Bahçe 2',
    totalAmount: 2850.5,
    remainingAmount: 1200,
    note: NOTE,
  },
  { id: 'b', ticketNumber: 'T-2', businessDate: '2026-03-05T00:00:00' },
];

/**
 * Looked up at the time of each request, so a new value set before a press is what the next load
 * gets.
 */
let list: HttpResult<never>;
let respond: Record<string, (result: HttpResult<never>) => void>;

beforeEach(() => {
  jest.useFakeTimers();
  list = answer(ROWS);
  respond = {};
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    // A URL with tickets/ and an id before the question mark asks for one ticket. Other reads get
    // the list.
    const ticketId = /tickets\/(\w+)\?/.exec(url)?.[1];
    if (!ticketId) return list;
    return new Promise((resolve) => {
      respond[ticketId] = resolve;
    });
  });
});
afterEach(() => jest.useRealTimers());

/**
 * Even with 0 ms this is needed: the asynchronous advance lets pending promises settle, and act
 * applies the state changes that follow.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

async function open(variant: DrawerVariant = SALE_VARIANT) {
  const opened: unknown[] = [];
  const onClose = jest.fn();
  render(
    <OpenTicketsDrawer variant={variant} onOpenTicket={(_, { id }) => opened.push(id)} onClose={onClose} />,
  );
  await wait();
  return { opened, onClose };
}

async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await wait();
}

/**
 * An id that was never requested is passed over silently, so a test has to press the card first.
 */
async function sendTicket(id: string, result = answer({ id, products: [] })) {
  respond[id]?.(result);
  await wait(400);
}

test('shows a failed read as a failure and loads again on request', async () => {
  list = noAnswer;
  await open();
  expect(screen.getByText('Açık adisyonlar yüklenemedi.')).toBeTruthy();
  // A failed read must not look like an empty list, nor show a count.
  expect(screen.queryByText(/bulunmamaktadır|adet açık/)).toBeNull();

  list = answer([]);
  await press('Tekrar Dene');
  expect(screen.getByText('Açık adisyon bulunmamaktadır.')).toBeTruthy();
});

test('counts all tickets during a search, and starts the next opening without it', async () => {
  await open();
  fireEvent.changeText(screen.getByPlaceholderText('Adisyon ara...'), 'teras');
  await wait(300);
  expect(screen.getByText('Arama kriterine uygun adisyon bulunamadı.')).toBeTruthy();
  expect(screen.getByText('2 adet açık adisyonunuz bulunmaktadır.')).toBeTruthy();

  // Unmounted with the search still set. If it survived, 'teras' would hide T-1 at the next
  // opening.
  screen.unmount();
  await open();
  await wait(300);
  expect(screen.getByText('T-1')).toBeTruthy();
});

// The variants format amounts differently, 2.850,50 against 2850,50, and the sale card shortens
// the note. The link is the text that is pressed to open it.
test.each([
  ['sale', SALE_VARIANT, ['2.850,50', '05.03.2026'], 'Pastayı saat dokuzda...', 'T-1 - Bahçe 2'],
  ['end-of-day', END_OF_DAY_VARIANT, ['2850,50', '1200,00', '05.03.2026'], NOTE, '#T-1 - Bahçe 2'],
])(
  'the %s card shows its amounts and opens the note, not the ticket',
  async (_, variant, texts, link, subtitle) => {
    await open(variant);
    for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
    await press(link);
    expect(screen.getByText(subtitle)).toBeTruthy();
    // No single ticket was requested, so the press on the note did not reach the card around it.
    expect(respond).toEqual({});
  },
);

test('stays open when the ticket cannot be read, and opens it on the next press', async () => {
  const { opened, onClose } = await open();
  await press('T-1');
  await sendTicket('a', noAnswer);
  expect(onClose).not.toHaveBeenCalled();

  await press('T-1');
  await sendTicket('a');
  expect(opened).toEqual(['a']);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('opens only the ticket that was pressed last', async () => {
  const { opened } = await open();
  await press('T-1');
  await press('T-2');
  // The answer for the first ticket arrives while the second is awaited, and must be dropped.
  await sendTicket('a');
  await sendTicket('b');
  expect(opened).toEqual(['b']);
});

test('ignores a ticket that arrives after the user has closed the drawer', async () => {
  const { opened } = await open();
  await press('T-1');
  // More than one element may carry this label, so all of them are pressed.
  for (const button of screen.getAllByLabelText('Kapat')) fireEvent.press(button);
  await sendTicket('a');
  expect(opened).toEqual([]);
});
