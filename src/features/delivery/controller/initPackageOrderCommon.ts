/*
 * Prepares the delivery screen: it settles on a department, then gathers the business day,
 * couriers and saved filters into one batch for the order store. Departments already at hand save
 * a request. `isCurrent` is asked again after the waits, since the user may have left or changed
 * branch.
 */
import { DepartmentType } from '@/core/types/departmentType';
import type { BranchCourier } from '@/data/integrations/integrationTypes';
import { findDepartment, selectDepartment } from '@/features/ticket/departmentMenu';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { showFailure } from '@/ui/feedback/showFailure';
import { loadDepartments } from '../actions/packageDepartment';
import { type PackageInitBatch, useOrderPackageStore } from '../store/orderPackageStore';
import { readSavedFilters } from './savedFilters';

interface StartUpOptions {
  departments: SaleDepartment[];
  selectedDepartment: SaleDepartment | null;
  /**
   * A function, so the route is read after the departments have loaded.
   */
  getRouteDepartmentId: () => string | null;
  businessDate: string | null;
  couriers: BranchCourier[];
  /** False once the screen is left or the branch has changed; nothing is stored after that. */
  isCurrent?: () => boolean;
}

/** Chooses the listed department and restores the saved filters. Never throws. */
export async function initPackageOrderCommon(branchId: string, options: StartUpOptions): Promise<void> {
  const { businessDate, couriers, isCurrent = () => true } = options;
  const { pkgBatchSetInit } = useOrderPackageStore.getState();
  // Starts with the loading flag off, so the screen leaves its loading state even when a step
  // below fails.
  const batch: PackageInitBatch = { initLoading: false };
  try {
    const departments = options.departments.length
      ? options.departments
      : await loadDepartments(branchId, isCurrent);
    if (!isCurrent()) return;

    const routeId = options.getRouteDepartmentId() ?? undefined;
    const found = findDepartment(departments, DepartmentType.Package, routeId);
    // The order of preference is the lookup's result, the department already selected, then the
    // first one listed.
    const target = found ?? options.selectedDepartment ?? departments[0];
    selectDepartment(target ?? null);
    useDepartmentStore.getState().deptSetPackageInitBatch({
      selfServiceTicketStatus: false,
      isPackSaleScreen: true,
    });
    if (target) pkgBatchSetInit({ selectedDepartmentId: target.id });

    if (businessDate) batch.businessDate = businessDate;
    if (couriers.length) batch.couriers = couriers;
    // Comes last: if this read fails, the business day and couriers are already in the batch and
    // still get stored.
    Object.assign(batch, await readSavedFilters());
  } catch (error) {
    showFailure(error, 'Veriler yüklenirken bir hata oluştu');
  }
  if (isCurrent()) pkgBatchSetInit(batch);
}
