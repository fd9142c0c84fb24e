/*
 * Wraps the department endpoints behind two clients, backoffice and transactions. A request method
 * builds a path and a set of log texts with a success and a failure message, hands both to a
 * client and returns the result. List reads also pass that result through withList. The local type
 * list and the type names come from constants, without a request. No state is kept between calls;
 * caching is left to the queries that call the service.
 */
import { DepartmentType } from '@/core/types/departmentType';
import { findPage, pagedList, withList } from '../lists';
import { forBranch, logged, restCalls, uri, withCount } from '../restCalls';
import type { TicketTagGroup } from '../tags/tagTypes';
import type { Department, DepartmentTicketTag } from './departmentTypes';

const backoffice = restCalls('backoffice', 'Department');
const transactions = restCalls('transactions', 'Department');

/**
 * Also decides which numbers are known: getDepartmentTypeName answers 'Bilinmiyor' for a number
 * without an entry. A type added to OFFERED_TYPES needs a name here too, or its option gets an
 * undefined value.
 */
const TYPE_NAMES: Record<number, string> = {
  [DepartmentType.AlaCarte]: 'Restoran',
  [DepartmentType.Package]: 'Paket',
  [DepartmentType.Takeaway]: 'Gel-Al',
  [DepartmentType.OnlineSystem]: 'Online Sistem',
};
/** Online departments cannot be created from the settings. */
const OFFERED_TYPES = [DepartmentType.AlaCarte, DepartmentType.Package, DepartmentType.Takeaway];

interface DepartmentTicketTagsRequest {
  departmentId: string;
  branchId: string;
  departmentTicketTags: DepartmentTicketTag[];
}

/** The back-office service. `saleDepartmentService.ts` exports the sale-side one under the same name. */
export const departmentService = {
  // An empty branchId counts as none, because only a truthy one adds the forBranch options. The
  // settings query passes false for showLoading.
  getAllDepartments: async (status = 'All', showLoading = true, branchId?: string) => {
    const texts = logged('Tüm departmanlar getirildi', 'Departman listesi alınamadı', {
      logData: { status },
      successData: withCount(),
      showLoading,
      expects: findPage,
      ...(branchId ? forBranch(branchId) : {}),
    });
    const path = uri`departments?StatusType=${status}`;
    // pagedList goes with the findPage check above, so change the two together. The ticket tag
    // reads pass no second argument to withList.
    return withList<Department>(await backoffice.call('get', path, undefined, texts), pagedList);
  },
  getDepartmentTypes: () =>
    backoffice.call(
      'get',
      'departments/types',
      undefined,
      logged('Departman tipleri getirildi', 'Departman tipleri alınamadı'),
    ),
  // Gives the options in the order of OFFERED_TYPES. Each call builds new objects, so marking one
  // as selected does not carry over to the next call.
  getDepartmentTypesLocal: () =>
    OFFERED_TYPES.map((key) => ({ key, value: TYPE_NAMES[key], selected: false })),
  // Takes the number only. Department.type can also hold a name as a string, which has to be
  // resolved before the call.
  getDepartmentTypeName: (type: number) => TYPE_NAMES[type] ?? 'Bilinmiyor',
  getDepartmentById: (departmentId: string) =>
    backoffice.call<Department>(
      'get',
      uri`departments/${departmentId}`,
      undefined,
      logged('Departman getirildi', 'Departman alınamadı', { logData: { departmentId } }),
    ),
  createDepartment: (department: Partial<Department>) =>
    backoffice.call<Department>(
      'post',
      'departments',
      department,
      logged('Departman oluşturuldu', 'Departman oluşturulamadı', { logData: { name: department.name } }),
    ),
  updateDepartment: (departmentId: string, department: Partial<Department>) =>
    backoffice.call<Department>(
      'put',
      uri`departments/${departmentId}`,
      department,
      logged('Departman güncellendi', 'Departman güncellenemedi', { logData: { departmentId } }),
    ),
  sortDepartments: (orders: { departmentId: string; order: number }[]) =>
    backoffice.call(
      'patch',
      'departments/orders',
      orders,
      logged('Departman sıralaması güncellendi', 'Departman sıralaması güncellenemedi'),
    ),
  deleteDepartment: (departmentId: string) =>
    backoffice.call(
      'delete',
      uri`departments/${departmentId}`,
      undefined,
      logged('Departman silindi', 'Departman silinemedi', { logData: { departmentId } }),
    ),
  // Reads through transactions, while saveDepartmentTicketTags writes through backoffice.
  getDepartmentTicketTagGroups: async (departmentId: string) => {
    const texts = logged(
      'Departman ticket tag grupları getirildi',
      'Departman ticket tag grupları alınamadı',
      { logData: { departmentId }, expects: Boolean },
    );
    const path = uri`departments/${departmentId}/ticket-tag-groups`;
    return withList<TicketTagGroup>(await transactions.call('get', path, undefined, texts));
  },
  // The branch goes out twice: branchId fills the path and the log, and mapping carries its own
  // copy in the body. Both are sent as given.
  saveDepartmentTicketTags: (branchId: string, mapping: DepartmentTicketTagsRequest) =>
    backoffice.call(
      'post',
      uri`tags/ticket-tags/${branchId}/ticket-tags`,
      mapping,
      logged('Departman ticket tag grupları kaydedildi', 'Departman ticket tag grupları kaydedilemedi', {
        logData: { branchId },
      }),
    ),
  getAllTicketTagGroups: async () => {
    const texts = logged('Tüm ticket tag grupları getirildi', 'Ticket tag grupları alınamadı', {
      expects: Boolean,
    });
    return withList<TicketTagGroup>(await backoffice.call('get', 'tags/ticket-tags', undefined, texts));
  },
};
