/*
 * Reads and writes property groups through the back-office API. The methods return the result of
 * the call instead of reducing it to data or a flag, so callers can still see why a request
 * failed. Create and update send the whole group, including its properties.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { findPage, pagedList, withList } from '../lists';
import type { Property, PropertyGroup } from '../menu/menuTypes';
import { loggedWith, restCalls, uri, withCount } from '../restCalls';

/** A new group or property has no id yet. */
export interface WrittenPropertyGroup extends Omit<PropertyGroup, 'id' | 'properties'> {
  id?: string;
  /**
   * Existing properties carry their id and new ones omit it, so one list can mix both.
   */
  properties: (Omit<Property, 'id'> & { id?: string })[];
}

const { call } = restCalls('backoffice', 'PropertyGroup');

export const propertyGroupService = {
  // The status filter is applied by the server through StatusType. withList and pagedList turn the
  // paged response into a plain list inside the same result.
  getAllPropertyGroups: async (status = 'All'): Promise<HttpResult<PropertyGroup[]>> => {
    const texts = loggedWith(
      'Tüm özellik grupları getirildi',
      'Özellik grupları alınamadı',
      { status },
      { successData: withCount(), expects: findPage },
    );
    const path = uri`menus/property-groups?StatusType=${status}`;
    return withList<PropertyGroup>(await call('get', path, undefined, texts), pagedList);
  },
  createPropertyGroup: (group: WrittenPropertyGroup) =>
    call(
      'post',
      'menus/property-groups',
      group,
      loggedWith('Özellik grubu oluşturuldu', 'Özellik grubu oluşturulamadı', { name: group.name }),
    ),
  // The id travels in the body, not in the path. The type leaves it optional because creation
  // shares it, so the compiler does not catch an update without one.
  updatePropertyGroup: (group: WrittenPropertyGroup) =>
    call(
      'put',
      'menus/property-groups',
      group,
      loggedWith('Özellik grubu güncellendi', 'Özellik grubu güncellenemedi', { id: group.id }),
    ),
  deletePropertyGroup: (propertyGroupId: string) =>
    call(
      'delete',
      uri`menus/property-groups/${propertyGroupId}`,
      undefined,
      loggedWith('Özellik grubu silindi', 'Özellik grubu silinemedi', { propertyGroupId }),
    ),
  // The new status is part of the path: switching off 'g1' requests
  // menus/property-groups/g1/status/false.
  updatePropertyGroupStatus: (propertyGroupId: string, status: boolean) =>
    call(
      'patch',
      uri`menus/property-groups/${propertyGroupId}/status/${status}`,
      '',
      loggedWith('Özellik grubu durumu güncellendi', 'Özellik grubu durumu güncellenemedi', {
        propertyGroupId,
        status,
      }),
    ),
};
