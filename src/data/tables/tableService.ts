import { findPage, pagedList, withList } from '../lists';
import { logged, loggedWith, restCalls, uri, withCount } from '../restCalls';
import type { LayoutUpdate, SalesTable, TableOrder } from './tableTypes';

const { call } = restCalls('backoffice', 'Table');

const tablesOf = (regionId: string) => uri`layout/regions/${regionId}/tables`;

/** The back-office service. `saleTableService.ts` exports the sale-side one under the same name. */
export const tableService = {
  getTablesByRegion: async (regionId: string, status = 'All', pageNumber = 1, pageSize = 100) => {
    const texts = logged('Masalar getirildi', 'Masa listesi alınamadı', {
      logData: { regionId },
      successData: withCount({ regionId }),
      expects: findPage,
      readsAll: true,
    });
    const query = uri`?StatusType=${status}&PageNumber=${pageNumber}&PageSize=${pageSize}`;
    return withList<SalesTable>(await call('get', tablesOf(regionId) + query, undefined, texts), pagedList);
  },
  createTable: (regionId: string, table: { name: string }) =>
    call(
      'post',
      tablesOf(regionId),
      { tables: [table] },
      loggedWith('Masa oluşturuldu', 'Masa oluşturulamadı', { regionId, name: table.name }),
    ),
  createMultipleTables: (regionId: string, baseName: string, count: number) =>
    call(
      'post',
      tablesOf(regionId),
      { tables: Array.from({ length: count }, (_, index) => ({ name: `${baseName} ${index + 1}` })) },
      loggedWith('Toplu masa oluşturuldu', 'Toplu masa oluşturulamadı', { regionId, baseName, count }),
    ),
  updateTable: (regionId: string, table: LayoutUpdate) =>
    call(
      'put',
      tablesOf(regionId),
      { tables: [table] },
      loggedWith('Masa güncellendi', 'Masa güncellenemedi', { regionId, tableId: table.id }),
    ),
  deleteTable: (regionId: string, tableId: string) =>
    call(
      'delete',
      tablesOf(regionId) + uri`/${tableId}`,
      undefined,
      loggedWith('Masa silindi', 'Masa silinemedi', { regionId, tableId }),
    ),
  sortTables: (regionId: string, orders: TableOrder[]) =>
    call(
      'patch',
      `${tablesOf(regionId)}/orders`,
      orders,
      loggedWith('Masa sıralaması güncellendi', 'Masa sıralaması güncellenemedi', { regionId }),
    ),
};
