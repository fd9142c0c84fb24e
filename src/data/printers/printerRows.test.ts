import { convertToPrinterMaps, filterCashDrawerPrinters } from './printerRows';

test('a redirection without a scope is for anything', () => {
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
  expect(convertToPrinterMaps({ rows: [row] })).toEqual([]);
});

test('a drawer hangs on printers that are not switched off, at the usual port', () => {
  const printers = [
    { id: 'bar', name: 'Bar', port: 0, hasCashDrawer: true },
    { id: 'old', name: 'Eski', hasCashDrawer: true, isActive: false },
    { id: 'kitchen', name: 'Mutfak', hasCashDrawer: false },
  ];
  expect(filterCashDrawerPrinters(printers)).toMatchObject([{ id: 'bar', ipAddress: '', port: 9100 }]);
});
