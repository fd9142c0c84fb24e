/*
 * Checks print jobs at three depths: the exact strings of a job, the rows that `formatLine` and
 * `formatProductLines` return, and the paper as `decode` reads it back from the joined strings.
 * The exact comparisons pin commands and padding, while the decoded ones check what stands beside
 * what. `line`, `text`, `makeLine` and `makeTicket` supply defaults, so that a case names the
 * fields it is about. The first test replaces the clock, which is put back after each test.
 */
import { decode } from '@dev/printer/decode';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { getDefaultTemplateObject } from '@/data/printers/templateContent';
import { PrintContent, type PrinterTemplateLine } from '@/data/printers/templateTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { buildPrinterList, buildPrintJob, buildPrintJobFull, type PrintLayout } from './buildPrintJob';
import { replaceTurkishChars } from './printText';
import { formatProductLines } from './productLines';
import { formatLine } from './templateLines';

const PRINTER = { ipAddress: '10.0.0.5', port: 9100 };
/**
 * The last byte of a size command is height minus 1 plus 16 times width minus 1, so normal size is
 * 0 and double width is 16, or \x10.
 */
const NORMAL = '\x1d!\x00';
const WIDE = '\x1d!\x10';
/**
 * Spelled out instead of imported, so that a change to `BEEP_SEQUENCE` shows up as a failing test.
 */
const BEEP = ['\x07', '\x1b\x1e', '\x1bB\x03\x01', '\x1d\x06\x01'];
const ALL_DETAILS = {
  quantity: true,
  name: true,
  portion: true,
  price: true,
  propertyName: true,
  propertyPrice: true,
  void: true,
  gift: true,
  waste: true,
};

const line = (fields: Partial<PrinterTemplateLine>) => ({ title: '', value: null, key: 'text', ...fields });
/**
 * With `editableLine` set, the line prints its own `value`. Without it, `key` is looked up among
 * the ticket's values, and 'text' is no key there.
 */
const text = (value: string, fields: Partial<PrinterTemplateLine> = {}) =>
  line({ value, editableLine: true, ...fields });

afterEach(() => jest.useRealTimers());

test('the default template, string by string', () => {
  // Months count from 0, so this is 29 January at 12:23. The job takes its date and time from the
  // clock, not from the ticket.
  jest.useFakeTimers({ now: new Date(2024, 0, 29, 12, 23) });
  const { middleSection, ...rest } = getDefaultTemplateObject();
  const ticket = makeTicket({ dailyTicketNumber: '7', totalAmount: 60, remainingAmount: 35 });
  const items = [makeLine({ productName: 'Ayran', portionName: 'Büyük', quantity: 2, price: 15 })];
  // The template has one product section as an object, but a `PrintLayout` wants a list.
  const layout = { ...rest, middleSection: middleSection && [middleSection] };
  const rule = `${'-'.repeat(48)}\n`;
  // Two half columns of 24. An amount from the ticket's values gets two blanks after it, so five
  // characters need 17 blanks before them. The pair fills all 48 columns, so no line feed follows
  // while more lines wait.
  const row = (label: string, amount: string) => [
    NORMAL,
    label.padEnd(24),
    NORMAL,
    `${' '.repeat(17)}${amount}  `,
  ];

  // The product row multiplies 2 by 15 to 30.00, while the totals are copied from the ticket and
  // the payment from the input. They need not agree with the items.
  expect(buildPrintJob(layout, items, { ticket, paymentAmount: 25 }, PRINTER)).toEqual({
    ...PRINTER,
    printObject: [
      '\x1b@',
      ...[WIDE, '        ZopCLOUD        ', '\n'],
      ...[NORMAL, 'Adisyon Tarihi: 29-01-2024'.padEnd(48), '\n'],
      ...[NORMAL, 'Adisyon Saati: 12.23'.padEnd(48), '\n'],
      ...[NORMAL, 'Gunluk Adisyon No: 7'.padEnd(48), '\n'],
      rule,
      ...[NORMAL, `${'2x Ayran (Buyuk)'.padEnd(43)}30.00`, '\n'],
      rule,
      ...row('Toplam Tutar:', '60.00'),
      ...row('Odenen Tutar:', '25.00'),
      ...row('Kalan Tutar:', '35.00'),
      ...[WIDE, '      AFIYET OLSUN      ', '\n'],
      '\x1dVA\x03',
      ...BEEP,
    ],
  });
});

// Text wraps at one less than the column, which leaves a blank between neighbours: of ten columns,
// nine carry text. A blank counts as a break only beyond 30 % of the column, so the one at index 5
// is used and the one at index 3 is not. In the last case a width of 99 is clamped to 8, which
// leaves less than one letter, and the column is raised to two.
test.each<[string, PrinterTemplateLine, string[]]>([
  ['one short of the column fits', text('123456789'), ['123456789 ']],
  ['a full column wraps', text('1234567890'), ['123456789 ', '0         ']],
  ['breaks at the last blank', text('ab cd efghij'), ['ab cd     ', 'efghij    ']],
  ['cuts hard when the blank is early', text('abc defghijk'), ['abc defgh ', 'ijk       ']],
  ['each line has a row of its own', text('a\r\nb', { location: 'end' }), ['         a', '         b']],
  ['centres with the odd blank after', text('abc', { location: 'center' }), ['   abc    ']],
  ['no value in one column', line({ key: 'separator' }), ['']],
  ['no value in two columns', line({ key: 'separator', columnCount: 2 }), ['     ']],
  ['a column too narrow still ends', text('ab', { textWidth: 99, columnCount: 2 }), ['a ', 'b ']],
])('a template line in ten columns: %s', (_, templateLine, rows) => {
  expect(formatLine(templateLine, {}, 10).split('\n')).toEqual(rows);
});

// In the first case, prefix, price and one blank take 10 of 30 columns, so the name wraps at 20. A
// property priced at 0 prints no amount, but a gift prints 0.00. A line with quantity 0 disappears
// together with its note and properties.
test.each<[string, Partial<TicketItem>, string[]]>([
  [
    'a long name keeps its portion beside a price',
    { productName: 'Fıstıklı Havuç Dilimi Baklava', portionName: 'Tam', price: 987.5 },
    ['1x Fistikli Havuc       987.50', '   Dilimi Baklava (Tam)'],
  ],
  [
    'a long row without a price breaks before its portion',
    { productName: 'Fıstıklı Havuç Dilimi', portionName: 'Duble', price: undefined },
    ['1x Fistikli Havuc Dilimi', '   (Duble)'],
  ],
  [
    'a gift',
    { productName: 'Çorba', portionName: 'Tam', isGifted: true },
    ['1x **IKRAM**Corba (Tam)   0.00'],
  ],
  [
    'a returned weight',
    { quantity: 0.5, unitName: 'kg', isReturned: true },
    ['0.500 kg **IADE**Cay      0.00'],
  ],
  ['cancelled', { isCanceled: true }, []],
  ['nothing left after a split', { quantity: 0, note: 'Açık', properties: [{ name: 'Acı' }] }, []],
  [
    'properties and a note',
    {
      properties: [
        { propertyName: 'Lavaş', quantity: 2, price: 3 },
        { name: 'Acı', price: 0 },
        { name: 'Turşu', quantity: 0, price: 4 },
      ],
      note: 'Açık',
    },
    [
      '1x Cay                   50.00',
      ' * Lavas x2               6.00',
      ' * Aci',
      ' * Tursu                  4.00',
      ' * Acik',
    ],
  ],
  [
    'a note with a line break, which must not look like another product',
    { note: 'Acısız\n3x Künefe' },
    ['1x Cay                   50.00', ' * Acisiz 3x Kunefe'],
  ],
  [
    'a combo menu',
    {
      isComboMenu: true,
      portionName: 'Tam',
      comboMenuProducts: [
        {
          productName: 'Kola',
          productPortionName: 'Büyük',
          extraPrice: 15,
          comboMenuProductDetailProperties: [{ propertyName: 'Buz', price: 1 }],
        },
        { productName: 'Su' },
      ],
    },
    ['1x Cay                   50.00', ' * Kola - (Buyuk) (+ 15.00 TL)', ' - Buz (+1.00 TL)', ' * Su - ()'],
  ],
])('a product in thirty columns: %s', (_, fields, rows) => {
  // Sixty columns at double width hold thirty letters.
  const printed = formatProductLines([makeLine(fields)], ALL_DETAILS, 60, 2);
  expect(printed.map(({ text }) => text.trimEnd())).toEqual(rows);
});

// Quantities 2 and 1 meet in the first row as 3x. The tea with a note stays apart because its
// printed rows differ, and the two portions of 0.5 kg are not added up.
test('equal dishes share a row, but not weighed ones or those with another note', () => {
  const items = [
    makeLine({ quantity: 2 }),
    makeLine({ productName: 'Kıyma', quantity: 0.5, unitName: 'kg' }),
    makeLine({ note: 'Açık' }),
    makeLine({ productName: 'Kıyma', quantity: 0.5, unitName: 'kg' }),
    makeLine(),
  ];
  const printed = formatProductLines(items, { name: true, quantity: true, propertyName: true });
  expect(printed.map(({ text }) => text.trimEnd())).toEqual([
    '3x Cay',
    '0.500 kg Kiyma',
    '1x Cay',
    ' * Acik',
    '0.500 kg Kiyma',
  ]);
  // Without the quantity on paper, one merged row would hide that two were ordered.
  expect(formatProductLines([makeLine(), makeLine()], { name: true })).toHaveLength(2);
});

// Half of 48 columns at double width is 12 letters, of which 11 may carry text. The label of 13
// characters therefore takes two rows, and the amount must stay in the first, with blanks below
// it.
test('a wide amount stays beside its label when the label wraps', () => {
  const wide = { textWidth: 2, columnCount: 2 as const };
  const bottomSection = ['Toplam Tutar:', 'Kalan:'].flatMap((label) => [
    text(label, wide),
    line({ key: 'totalAmount', location: 'end', ...wide }),
  ]);
  const ticket = makeTicket({ totalAmount: 2610 });
  const { printObject } = buildPrintJob({ bottomSection }, [], { ticket }, PRINTER);
  // The first two decoded lines are the rules around the empty product section.
  expect(decode(Buffer.from(printObject.join(''))).lines.slice(2)).toEqual([
    'Toplam         2610.00',
    'Tutar:',
    'Kalan:         2610.00',
  ]);
});

// The layout has its own `discountTotal` line, so the job must not add a second one.
test('a bill shows the service fee and one discount, a slip of new lines no fee', () => {
  const ticket = makeTicket({ totalAmount: 55, serviceFreeAmount: 5, discountAmount: 9 });
  const print = (printContent: PrintContent) => {
    const layout = {
      middleSection: [line({ details: ALL_DETAILS })],
      bottomSection: [line({ key: 'totalAmount' }), line({ key: 'discountTotal' })],
      templateSettings: { printContent },
    };
    const { printObject } = buildPrintJob(layout, [makeLine()], { ticket }, PRINTER);
    // The pattern takes each line from its first word character, which drops the indent and skips
    // the rules of dashes.
    return decode(Buffer.from(printObject.join('')))
      .lines.join('\n')
      .match(/\w.*/g);
  };
  const fee = `${'1x Servis Ucreti'.padEnd(44)}5.00`;
  expect(print(PrintContent.AllProducts)).toEqual([expect.stringMatching(/^1x Cay/), fee, '55.00', '9.00']);
  expect(print(PrintContent.NewProducts)).not.toContain(fee);
});

// Half columns print two by two. The discount must be one titled entry here: a separate label and
// amount would push the remaining amount up beside the discount and shift what follows.
test('the discount looks like the total, so that each amount stays beside its title', () => {
  const titled = (key: string, title: string) => line({ key, title, includeTitle: true, columnCount: 2 });
  const bottomSection = [titled('totalAmount', 'Toplam'), titled('remainingAmount', 'Kalan')];
  const ticket = makeTicket({ totalAmount: 845, discountAmount: 84.5, remainingAmount: 760.5 });
  const { printObject } = buildPrintJob({ bottomSection }, [], { ticket }, PRINTER);
  const rows = decode(Buffer.from(printObject.join(''))).lines.slice(2);
  expect(rows.map((row) => row.trim())).toEqual([
    expect.stringMatching(/^Toplam: 845.00 +Indirim: 84.50$/),
    'Kalan: 760.50',
  ]);
});

// The total has no title, so the discount is added as two half columns that fill the last row.
// That row still needs its line feed, or the cut that follows would not work.
test('a bill that ends with its discount is cut', () => {
  const ticket = makeTicket({ totalAmount: 306, discountAmount: 34 });
  const layout = { bottomSection: [line({ key: 'totalAmount' })] };
  const { printObject } = buildPrintJob(layout, [], { ticket }, PRINTER);
  expect(decode(Buffer.from(printObject.join(''))).isCut).toBe(true);
});

test('letters and signs that receipt printers lack become plain ones', () => {
  // The fraction gets a blank before it is taken apart, so 1¼ does not turn into 11/4. The emoji
  // vanishes and leaves the blanks on both sides of it, while a letter without a plain form
  // becomes a question mark.
  expect(replaceTurkishChars('Âşık’ın 1¼ “kâğıt” kebabı – 5₺\u00a0🌶️ Strauß Иван')).toBe(
    `Asik'in 1 1/4 "kagit" kebabi - 5TL  Strauss ????`,
  );
});

// The name goes into the texts that a user can type: template line, title, note, product, portion,
// unit, property and combo choice. Add new printed fields here too.
test('control characters in any text neither reach the printer nor shift the layout', () => {
  const build = (extra: string) => {
    const name = `a${extra}b`;
    const property = { propertyName: name };
    const choice = {
      productName: name,
      productPortionName: name,
      comboMenuProductDetailProperties: [property],
    };
    const items = [
      makeLine({ productName: name, portionName: name, unitName: name, note: name, properties: [property] }),
      makeLine({ isComboMenu: true, comboMenuProducts: [choice] }),
    ];
    const layout: PrintLayout = {
      topSection: [text(name), line({ key: 'note', title: name, includeTitle: true })],
      middleSection: [line({ details: ALL_DETAILS })],
    };
    return buildPrintJob(layout, items, { ticket: makeTicket({ note: name }) }, PRINTER);
  };
  // Comparing whole jobs also catches wrong padding, which would arise if a width were measured
  // before the characters are removed.
  expect(build('\x1b\x00\x19\r\x7f')).toEqual(build(''));
});

test('a job without products, beep or the lines around them', () => {
  // `JSON.parse` returns `any`, so the null sections pass the type check.
  const layout = {
    ...JSON.parse('{"topSection":null,"bottomSection":null}'),
    middleSection: [line({ textHeight: 2 })],
    templateSettings: { enableBeepSound: false },
  };
  const rule = `${'-'.repeat(48)}\n`;
  const stringsOf = (build: typeof buildPrintJob) =>
    build(layout, [], { ticket: makeTicket() }, PRINTER).printObject;
  // The two builders differ in one string: for an empty product section, `buildPrintJob` still
  // sends the size command, here double height.
  expect(stringsOf(buildPrintJob)).toEqual(['\x1b@', rule, '\x1d!\x01', rule, '\x1dVA\x03']);
  expect(stringsOf(buildPrintJobFull)).toEqual(['\x1b@', rule, rule, '\x1dVA\x03']);
});

// Half of 35 columns is rounded down to 17. All sizes are forced to 1 because the filter compares
// whole strings and knows the command for normal size, but not the one for double height. Reset
// and cut are dropped, the beeps stay, and two line feeds end the job.
test('a Nyx job has 35 columns of one size and no commands that this printer cannot run', () => {
  const layout = { topSection: [text('a', { textWidth: 2 }), text('b', { textHeight: 2, columnCount: 2 })] };
  const rule = `${'-'.repeat(35)}\n`;
  const [job] = buildPrinterList(buildPrintJob(layout, [], { ticket: makeTicket() }, PRINTER, true), true);
  expect(job?.printObject).toEqual(['a'.padEnd(35), '\n', 'b'.padEnd(17), '\n', rule, rule, ...BEEP, '\n\n']);
});
