import { currentBranchId } from '@/data/currentBranch';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { readSalesMenu } from '@/data/menu/readSalesMenu';
import { heldMenuOf } from '@/features/ticket/departmentMenu';
import { yemeksepetiFullService } from './yemeksepetiFullService';
import {
  getYemeksepetiSettings,
  toYemeksepetiSettings,
  type YemeksepetiSettings,
} from './yemeksepetiSettings';

/** Gives the connector the branch's settings. Returns null if Yemeksepeti is not enabled. */
export async function loadSettings(
  branchId: string,
  known: IntegrationRecord[] = [],
): Promise<YemeksepetiSettings | null> {
  const branchAtStart = currentBranchId();
  const [settings] = known.length ? toYemeksepetiSettings(known) : await getYemeksepetiSettings(branchId);
  if (settings?.isEnable !== true && settings?.IsEnabled !== true) return null;
  // The connector must not get the credentials of a branch that was left meanwhile.
  if (currentBranchId() !== branchAtStart) return null;
  yemeksepetiFullService.updateState({ yemeksepetiSettings: settings });
  return settings;
}

/** Gives the connector the package department's menu, to which it links the lines of its orders. */
export async function loadMenu(
  departmentId: string,
  held: SalesCategory[] = heldMenuOf(departmentId) ?? [],
): Promise<void> {
  const branchAtStart = currentBranchId();
  const menu = held.length ? readSalesMenu(held) : await departmentService.getSalesCategories(departmentId);
  if (currentBranchId() !== branchAtStart) return;
  yemeksepetiFullService.updateState({
    salesPage: { categories: menu.categories, allProducts: menu.products },
  });
}
