import { answer, refusal } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import { bulkPriceListService } from '../priceTags/bulkPriceListService';
import { menuExportImportService } from './menuExportImportService';

test.each([
  ['is rejected', refusal('Dosya bozuk'), 'Dosya bozuk'],
  ['returns no summary', answer(null), 'Menü içe aktarma sırasında bir hata oluştu'],
])('throws when a menu import %s', async (_case, response, message) => {
  jest.spyOn(httpService, 'post').mockResolvedValue(response);
  await expect(menuExportImportService.importMenu('m1', {})).rejects.toThrow(message);
});

test('reads bulk price rows from flat or nested members', async () => {
  const flat = {
    portionId: 'p1',
    productName: 'Çay',
    portion: 'Bardak',
    price: 25,
    categoryName: 'Sıcak',
    productCode: 'C',
  };
  const nested = { id: 'p2', product: { name: 'Su', code: 'S' }, portionName: 'Şişe' };
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ dataList: [{ ...flat, id: 'row' }, nested] }));
  expect((await bulkPriceListService.getBulkPriceList('m1')).data).toEqual([
    flat,
    { portionId: 'p2', productName: 'Su', portion: 'Şişe', price: 0, categoryName: '', productCode: 'S' },
  ]);
});
