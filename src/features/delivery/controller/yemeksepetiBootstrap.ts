/*
 * Prepares the Yemeksepeti connector for the terminal in use. The hook waits until a branch, an
 * integration terminal and a department are known, then starts one run with values already held in
 * the stores. The run loads the settings, puts the business date into the service, and only then
 * loads the menu and the restaurants' availability side by side.
 */
import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { useBTMStore } from '@/core/session/btmStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { loadMenu, loadSettings } from '@/features/platforms/yemeksepeti/prepareConnector';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { heldMenuOf } from '@/features/ticket/departmentMenu';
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
  // Gives a falsy value for a terminal that does not handle integrations, which stops the effect
  // below.
  const terminalId = useBTMStore(
    ({ selectedTerminal }) => selectedTerminal?.useInIntegration && selectedTerminal.id,
  );
  // Stays false while the start-up is loading, so the connector is not prepared for a department
  // that may still change.
  const targetDepartmentId = useOrderPackageStore(
    (pkg) => !pkg.pkgInitLoading && pkg.pkgSelectedDepartmentId,
  );
  // The business date, menu and integrations are read once at launch. They are not dependencies,
  // so a later change to them does not start another run.
  useEffect(() => {
    if (!branchId || !terminalId || !targetDepartmentId) return;
    void runYemeksepetiBootstrap({
      branchId,
      terminalId,
      targetDepartmentId,
      businessDate: useOrderPackageStore.getState().pkgBusinessDate,
      cachedSalesCategories: heldMenuOf(targetDepartmentId) ?? [],
      cachedIntegrations: useIntegrationCoreStore.getState().intIntegrations,
    });
  }, [branchId, terminalId, targetDepartmentId]);
}

/** Gives the connector the settings and the menu, and reads the restaurants' platform ids. Never throws. */
export async function runYemeksepetiBootstrap(params: BootstrapParams): Promise<void> {
  try {
    // The settings come first, so that an order can be accepted while the menu is still loading.
    const settings = await loadSettings(params.branchId, params.cachedIntegrations);
    if (!settings) return;
    // Without a business date, the current UTC day is used, cut to its first ten characters
    // (YYYY-MM-DD).
    const businessDate = params.businessDate || new Date().toISOString().slice(0, 10);
    yemeksepetiFullService.updateState({
      ticketOperations: { currentDate: businessDate },
      config: { businessDate },
      packagePage: { getAll: [] },
    });
    const { deliveryHeroRestaurants: restaurants } = settings;
    // With no restaurants the second entry is a plain value, which Promise.all accepts. If one
    // load fails the other still runs on, and the failure is logged below.
    await Promise.all([
      loadMenu(params.targetDepartmentId, params.cachedSalesCategories),
      restaurants?.length && yemeksepetiFullService.getAllRestaurantAvailability(restaurants),
    ]);
  } catch (error) {
    log('Yemeksepeti', 'warn', 'Entegrasyon hazırlanamadı', { error });
  }
}
