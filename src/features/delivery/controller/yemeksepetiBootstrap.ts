import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { useBTMStore } from '@/core/session/btmStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { currentBranchId } from '@/data/currentBranch';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import {
  getYemeksepetiSettings,
  toYemeksepetiSettings,
} from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useOrderPackageStore } from '../store/orderPackageStore';

interface BootstrapParams {
  branchId: string;
  terminalId: string;
  targetDepartmentId: string;
  businessDate: string;
  cachedSalesCategories: SalesCategory[];
  cachedIntegrations: IntegrationRecord[];
}

/** Prepares the connector once per branch, terminal and department, on a terminal that handles platform orders. */
export function useYemeksepetiBootstrap(): void {
  const branchId = useSelectedBranchId();
  const terminalId = useBTMStore(
    ({ selectedTerminal }) => selectedTerminal?.useInIntegration && selectedTerminal.id,
  );
  const targetDepartmentId = useOrderPackageStore(
    (pkg) => !pkg.pkgInitLoading && pkg.pkgSelectedDepartmentId,
  );
  useEffect(() => {
    if (!branchId || !terminalId || !targetDepartmentId) return;
    void runYemeksepetiBootstrap({
      branchId,
      terminalId,
      targetDepartmentId,
      businessDate: useOrderPackageStore.getState().pkgBusinessDate,
      cachedSalesCategories: useDepartmentStore.getState().deptSalesCategories,
      cachedIntegrations: useIntegrationCoreStore.getState().intIntegrations,
    });
  }, [branchId, terminalId, targetDepartmentId]);
}

/** Gives the connector the settings and the menu, and reads the restaurants' platform ids. Never throws. */
export async function runYemeksepetiBootstrap(params: BootstrapParams): Promise<void> {
  const { branchId, cachedIntegrations, cachedSalesCategories: cached } = params;
  const branchAtStart = currentBranchId();
  try {
    const [settings] = cachedIntegrations.length
      ? toYemeksepetiSettings(cachedIntegrations)
      : await getYemeksepetiSettings(branchId);
    if (settings?.isEnable !== true && settings?.IsEnabled !== true) return;

    const { categories, products } = cached.length
      ? { categories: cached, products: cached.flatMap((category) => category.products ?? []) }
      : await departmentService.getSalesCategories(params.targetDepartmentId);
    // The connector must not get the credentials of a branch that was left meanwhile.
    if (currentBranchId() !== branchAtStart) return;

    const businessDate = params.businessDate || new Date().toISOString().slice(0, 10);
    yemeksepetiFullService.updateState({
      yemeksepetiSettings: settings,
      salesPage: { categories, allProducts: products },
      ticketOperations: { currentDate: businessDate },
      config: { businessDate },
      packagePage: { getAll: [] },
    });
    if (settings.deliveryHeroRestaurants?.length) {
      await yemeksepetiFullService.getAllRestaurantAvailability(settings.deliveryHeroRestaurants);
    }
  } catch (error) {
    log('Yemeksepeti', 'warn', 'Entegrasyon hazırlanamadı', { error });
  }
}
