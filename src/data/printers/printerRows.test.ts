/*
 * Checks that both row converters accept untyped input, fill in defaults and leave out what does
 * not belong.
 */
import { convertToPrinterMaps, filterCashDrawerPrinters } from './printerRows';

test('converts a missing scope to null', () => {
  const row = { id: 'm1', printerId: 'p1', printerTemplateId: 't1', menuCategoryId: 'c1', branchId: 'b1' };
  expect(convertToPrinterMaps([row])).toEqual([
    {
      id: 'm1',
      printerId: 'p1',
      printerTemplateId: 't1',
      departmentId: null,
      menuCategoryId: 'c1',
      menuProductId: null,
    },
  ]);
  // An object around the rows is not itself a list, so the result is empty rather than an error.
  expect(convertToPrinterMaps({ rows: [row] })).toEqual([]);
});

test('returns active printers with a cash drawer and defaults the port', () => {
  const printers = [
    { id: 'bar', name: 'Bar', port: 0, hasCashDrawer: true },
    { id: 'old', name: 'Eski', hasCashDrawer: true, isActive: false },
    { id: 'kitchen', name: 'Mutfak', hasCashDrawer: false },
  ];
  // 'bar' passes although it has no isActive; 'old' is inactive and 'kitchen' has no drawer.
  expect(filterCashDrawerPrinters(printers)).toMatchObject([{ id: 'bar', ipAddress: '', port: 9100 }]);
});
