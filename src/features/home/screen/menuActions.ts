/*
 * Decides what a tap on a menu button does: each handler runs its checks, which show their own
 * warning, and then navigates. Sales has a further step that picks the department, stores it as
 * selected and opens the screen for its type. The handlers hold no state besides the navigation
 * object, so one set can serve for as long as that object does.
 */
import type { NavigationProp } from '@react-navigation/native';
import { getAlertService } from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import { ButtonRole } from '@/core/session/rights/permissions';
import { requireRight } from '@/core/session/rights/requireRight';
import { DepartmentType } from '@/core/types/departmentType';
import { findDepartment, selectDepartment } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';

/**
 * Narrowed to the one method in use, so a plain object with `navigate` will do in its place.
 */
type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;

const NO_DAY_FOR_SALES = 'İş tarihi bulunamadı. Satış işlemi yapılamaz.';
const NO_DAY_FOR_CASE = 'İş tarihi bulunamadı. Kasa işlemi yapılamaz.';

/** The four menu buttons. They read the stores at the tap, because the home screen is not redrawn while covered. */
export const createMenuActions = (navigation: Navigation) => ({
  onSales: () => {
    // `&&` stops at the first check that fails, so a tap gives one warning, in the order day,
    // right, menu.
    if (hasOpenDay(NO_DAY_FOR_SALES) && requireRight(ButtonRole.SalesPage) && hasMenu())
      openSales(navigation);
  },
  onCase: () => {
    if (hasOpenDay(NO_DAY_FOR_CASE) && requireRight(ButtonRole.CasePage)) navigation.navigate('CaseScreen');
  },
  onReports: () => {
    // Reports has no day check, so past figures can be read before a day is opened.
    if (requireRight(ButtonRole.ReportPage)) navigation.navigate('ReportsScreen');
  },
  onEndOfDay: () => {
    if (requireRight(ButtonRole.EndOfDayPage)) navigation.navigate('EndOfDayScreen');
  },
});

/** Selling starts in the till's own department of the type of the first that sells here. */
function openSales(navigation: Navigation): void {
  const { deptDepartments, deptSetPackageInitBatch } = useDepartmentStore.getState();
  // With types 4 and 1 this gives the second department. If all are of the online type it falls
  // back to the first, so `top` is undefined just for an empty list.
  const top = deptDepartments.find(({ type }) => type !== DepartmentType.OnlineSystem) ?? deptDepartments[0];
  const first = findDepartment(deptDepartments, top?.type);
  // Called before navigating, so the next screen finds its department in the store. Both flags are
  // written each time, which clears one left by an earlier sale.
  const select = () => {
    selectDepartment(first ?? null);
    deptSetPackageInitBatch({
      isPackSaleScreen: first?.type === DepartmentType.Package,
      selfServiceTicketStatus: first?.type === DepartmentType.Takeaway,
    });
  };

  switch (first?.type) {
    case DepartmentType.AlaCarte:
      select();
      navigation.navigate('TableListScreen');
      break;
    case DepartmentType.Package:
      select();
      navigation.navigate('PackageOrderScreen', { departmentId: first.id });
      break;
    case DepartmentType.Takeaway:
      select();
      navigation.navigate('SaleScreen');
      break;
    // Opens nothing and leaves the selected department as it was.
    case DepartmentType.OnlineSystem:
      break;
    // An empty list or an unlisted type ends here: the table list opens and the selection is not
    // touched.
    default:
      navigation.navigate('TableListScreen');
  }
}

/**
 * `createStatus` is true while the day still has to be opened, hence the negation.
 */
const hasOpenDay = (warning: string) =>
  warnUnless(!useConfigStore.getState().configOnboardingStatus.createStatus, warning);

const hasMenu = () =>
  warnUnless(
    !useDepartmentStore.getState().deptIsEmptyMenu,
    'Departmanda Menü veya Ürün Bulunmamaktadır. Lütfen Menü, Ürün Ekleyiniz!',
  );

/**
 * Hands the condition back, so a check and its warning fit into an `&&` chain.
 */
function warnUnless(isMet: boolean, warning: string): boolean {
  if (!isMet) getAlertService().warning(warning);
  return isMet;
}
