/*
 * Checks the currency text and what a report table shows at different widths. The table tests
 * share one `COLUMNS` array, and the table remembers its last width for that array. So each of
 * them starts with the width that the one before has set.
 */
import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { amountColumn, countColumn, formatCurrency, secondary, textColumn, UNIT_COLUMN } from './columns';
import { ReportCardInner } from './ReportCardInner';

const COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ad', 'name'),
  secondary(textColumn('Porsiyon', 'portion')),
  UNIT_COLUMN,
  amountColumn('Tutar', 'amount'),
];
/**
 * A count of 0 stays 0, while a missing count shows as a dash and a missing amount as ₺0,00.
 */
const ROWS = [
  { quantity: 0, name: 'Fıstıklı Baklava', portion: 'Tepsi', unitName: 'kg', amount: 1248650 },
  { quantity: null, name: 'Çay', unitName: '' },
];

test.each([
  [27880, '₺27.880,00'],
  ['99.9', '₺99,90'],
  ['12.5 TL', '₺12,50'],
  [-400, '₺-400,00'],
  ['yok', '₺0,00'],
  [undefined, '₺0,00'],
])('formats the amount %p as %s', (value, text) => {
  expect(formatCurrency(value)).toBe(text);
});

// The case of 300 stays last: a table starting that narrow has no separate heading `Adet` for the
// next case to find.
test.each([
  [
    'in columns when there is room',
    1600,
    ['Adet|Ad|Porsiyon|Birim|Tutar', '0|Fıstıklı Baklava|Tepsi|kg|₺1.248.650,00', '-|Çay|-|adet|₺0,00'],
    undefined,
  ],
  [
    'with the secondary columns below the name in a narrow card',
    480,
    ['Adet|Ad|Tutar|Porsiyon · Birim', '0|Fıstıklı Baklava|₺1.248.650,00|Tepsi · kg', '-|Çay|₺0,00|- · adet'],
    undefined,
  ],
  [
    'with the count there too, where the amount would be cut',
    300,
    [
      'Ad|Tutar|Adet · Porsiyon · Birim',
      'Fıstıklı Baklava|₺1.248.650,00|0 · Tepsi · kg',
      'Çay|₺0,00|- · - · adet',
      'Toplam|₺1.248.650,00|7',
    ],
    { quantity: 7, name: 'Toplam', amount: 1248650 },
  ],
])('shows every value %s', async (_, width, expected, totalRow) => {
  await render(<ReportCardInner columns={COLUMNS} data={ROWS} totalRow={totalRow} />);
  // The event climbs from the heading to the nearest `onLayout`, that of the table's `ScrollView`.
  await fireEvent(screen.getByText('Adet'), 'layout', { nativeEvent: { layout: { width } } });

  const texts = within(screen.getByTestId('report-table')).getAllByText(/./);
  expect(texts.map((text) => text.children.join('')).join('|')).toBe(expected.join('|'));
});

// Looks up `Ad`, which is a heading of its own at every width used here.
test('a table that is shown again starts with its last width', async () => {
  await render(<ReportCardInner columns={COLUMNS} data={ROWS} />);
  await fireEvent(screen.getByText('Ad'), 'layout', { nativeEvent: { layout: { width: 480 } } });
  await screen.unmount();
  await render(<ReportCardInner columns={COLUMNS} data={ROWS} />);
  expect(screen.getByText('Porsiyon · Birim')).toBeOnTheScreen();
});
