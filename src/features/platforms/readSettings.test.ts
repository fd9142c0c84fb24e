import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { getGetirSettings } from './getir/getirSettings';
import { getMigrosYemekSettings } from './migros/migrosSettings';
import { getTrendyolSettings } from './trendyol/trendyolSettings';
import { getYemeksepetiSettings } from './yemeksepeti/yemeksepetiSettings';

const getir = (value: string) => ({ integrationCompanyType: 'GetirYemek', value });

test.each([
  [{ dataList: [getir('{"pcName":"a"}'), getir('{"pcName":"b"}')] }, { pcName: 'a' }],
  [{ data: [{ integrationCompanyType: 'None', code: 'GetirYemek', value: '{}' }] }, {}],
  [[getir('[{"pcName":"a"},{"pcName":"b"}]')], { pcName: 'a' }],
  [[getir('[]')], null],
  [[getir('')], null],
  [[getir('"text"')], null],
  [[{ integrationCompanyType: 'Pavo', value: '{}' }], null],
])('the records %j give the settings %j', async (records, settings) => {
  const relay = fakeRelay();
  relay.reply('GET', records);
  expect(await getGetirSettings('b1')).toEqual(settings);
  expect(relay.cloudCalls[0]?.options).toEqual({ showLoading: false, headers: { 'x-branch-key': 'b1' } });
});

test('malformed settings are skipped and the other records still work', async () => {
  const relay = fakeRelay();
  relay.storeSettings('TrendyolYemek', '{"isEnable');
  relay.storeSettings('YemekSepeti', '{"isEnable');
  relay.storeSettings('YemekSepeti', [{ departmentId: 'a' }, { departmentId: 'b' }]);
  relay.storeSettings('YemekSepeti', { departmentId: 'c' });
  relay.storeSettings('MigrosYemek', { IsEnable: true });
  expect(await getTrendyolSettings()).toBeNull();
  expect((await getYemeksepetiSettings()).map(({ departmentId }) => departmentId)).toEqual(['a', 'b', 'c']);
  expect(await getMigrosYemekSettings()).toEqual({ IsEnable: true });
});

test('a reader returns no settings when the request throws', async () => {
  fakeRelay().on('GET', () => Promise.reject(new Error('offline')));
  expect([await getGetirSettings(), await getTrendyolSettings(), await getYemeksepetiSettings()]).toEqual([
    null,
    null,
    [],
  ]);
});
