import { findPage, pagedList, withList } from '../lists';
import { logged, loggedWith, restCalls, uri, withCount } from '../restCalls';
import type { LayoutUpdate, RegionOrder, SalesRegion } from './tableTypes';

const { call } = restCalls('backoffice', 'Table');

export const regionService = {
  getAllRegions: async (status = 'All', pageNumber = 1, pageSize = 100) => {
    const texts = logged('Tüm alanlar getirildi', 'Alan listesi alınamadı', {
      logData: { status },
      successData: withCount(),
      expects: findPage,
      readsAll: true,
    });
    const path = uri`layout/regions?StatusType=${status}&PageNumber=${pageNumber}&PageSize=${pageSize}`;
    return withList<SalesRegion>(await call('get', path, undefined, texts), pagedList);
  },
  createRegion: (region: { name: string }) =>
    call(
      'post',
      'layout/regions',
      { regions: [region] },
      loggedWith('Alan oluşturuldu', 'Alan oluşturulamadı', { name: region.name }),
    ),
  updateRegion: (region: LayoutUpdate) =>
    call(
      'put',
      'layout/regions',
      { regions: [region] },
      loggedWith('Alan güncellendi', 'Alan güncellenemedi', { id: region.id }),
    ),
  updateRegions: (regions: LayoutUpdate[]) =>
    call(
      'put',
      'layout/regions',
      { regions },
      loggedWith('Alanlar toplu güncellendi', 'Alanlar toplu güncellenemedi', { count: regions.length }),
    ),
  deleteRegion: (regionId: string) =>
    call(
      'delete',
      uri`layout/regions/${regionId}`,
      undefined,
      loggedWith('Alan silindi', 'Alan silinemedi', { regionId }),
    ),
  sortRegions: (orders: RegionOrder[]) =>
    call(
      'patch',
      'layout/regions/orders',
      orders,
      logged('Alan sıralaması güncellendi', 'Alan sıralaması güncellenemedi'),
    ),
};
