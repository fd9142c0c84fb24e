/*
 * Collects the requests behind the home screen, spread over four service clients. Results are
 * handed back with their success flag, so the caller decides which failures matter. Requests run
 * side by side where they are independent, and one after another where the second needs an id from
 * the first.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import type { Department } from '@/data/departments/departmentTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { releaseService } from '@/data/releases/releaseService';
import { forBranch, QUIET, restCalls, uri } from '@/data/restCalls';

const backoffice = restCalls('backoffice', 'HomePage', QUIET);
const credentials = restCalls('credentials', 'HomePage', QUIET);
const transactions = restCalls('transactions', 'HomePage', QUIET);
const reports = restCalls('reports', 'HomePage');

/**
 * The requests start together, so the wait is that of the slowest. A refused one comes back as a
 * result beside the others, but a rejected promise would reject the whole call.
 */
export async function fetchHomePageParallelData(branchId: string) {
  const read = (path: string, failureText: string) =>
    transactions.call('get', path, undefined, { ...forBranch(branchId), failureText });
  // The names on the left follow the order of the calls; moving one means moving the other.
  const [releaseNotes, businessDate, currencies, integrations, paymentTypes] = await Promise.all([
    releaseService.getLatest(),
    read('work-period/current-date', 'İş tarihi alınamadı'),
    read('definitions/currencies', 'Para birimleri alınamadı'),
    // A branch can work without integrations, so this failure is only a warning.
    httpService.get(`${apiConfigService.integrations}integrations`, { ...QUIET, ...forBranch(branchId) }),
    read('definitions/payment-types', 'Ödeme tipleri alınamadı'),
  ]);
  if (!integrations.success) {
    log('HomePage', 'warn', 'Entegrasyonlar alınamadı', { error: integrations.error });
  }
  return { releaseNotes, businessDate, currencies, integrations, paymentTypes };
}

/**
 * A null roleUser means that no branch was given and nothing was asked, which differs from a
 * failed result. The role is requested even if reading the branches failed.
 */
export async function fetchBranchAndRole(userId: string, branchId?: string | null) {
  const branches = await backoffice.call('get', 'branches');
  const roleUser = branchId
    ? await credentials.call('get', uri`permissions/role-users?BranchId=${branchId}&UserId=${userId}`)
    : null;
  return { branches, roleUser };
}

/**
 * Categories are those of the first department only. They are null if the department list failed
 * or is empty; a failed menu request gives an object with success false instead.
 */
export async function fetchDepartmentAndCategories() {
  const departments = await backoffice.call<Department[]>('get', 'departments');
  const [first] = departments.success ? toList<Department>(departments.data) : [];
  return { departments, categories: first ? await fetchCategories(first.id) : null };
}

export const fetchTerminalById = (terminalId: string) =>
  transactions.call('get', uri`terminal/${terminalId}`);

export const fetchBranchSettings = () => transactions.call('get', 'definitions/branch-settings');

/**
 * Defaults to the previous calendar year by the device's clock, worked out at each call: during
 * 2025 it asks for 2024.
 */
export const fetchYearlySummary = (branchId: string, year = new Date().getFullYear() - 1) =>
  reports.call('get', uri`yearly-summary?branchId=${branchId}&year=${year}`, undefined, {
    showLoading: true,
    loadingMessage: 'Yıllık özet yükleniyor...',
  });

type MenuResponse = SalesCategory[] | { categories?: SalesCategory[] } | null;

async function fetchCategories(departmentId: string) {
  const menu = await transactions.call<MenuResponse>('get', uri`departments/${departmentId}/menus/PosMenu`);
  if (!menu.success) return { success: false, data: [], error: menu.error, status: menu.status };
  // A bare array is used as it is, an object gives its categories, and null or an object without
  // them gives an empty list.
  const data = Array.isArray(menu.data) ? menu.data : (menu.data?.categories ?? []);
  return { success: true, data, status: menu.status };
}
