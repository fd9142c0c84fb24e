/*
 * Joins the product search and the actions that leave the sale screen into one flat record. The
 * search gets the options source as it is, while the exits get a function that reads it anew and
 * adds callbacks made from the navigation object just read. The hooks thus decide when to leave,
 * and the callbacks decide which route that means.
 */
import type { MainRoutes } from '@/data/mainRoutes';
import type { Product } from '@/data/menu/menuTypes';
import { useSaleSearchOperations } from '@/features/ticket/menu/useSaleSearchOperations';
import { useSaleNavigationActions } from '@/features/ticket/moving/useSaleNavigationActions';
import { type OptionsSource, readOptions } from '@/features/ticket/useOperations';
import type { SaleNavigation } from './saleNavigation';
import type { SaleOptions } from './saleOptions';

interface UIOperationOptions
  extends Pick<
    SaleOptions,
    | 'ticket'
    | 'products'
    | 'departments'
    | 'selectedCategory'
    | 'selectedSubCategory'
    | 'selectedDepartment'
    | 'setSelectedDepartment'
    | 'setTicket'
    | 'searchText'
    | 'setSearchText'
    | 'setFilteredProducts'
    | 'forceTicketTagGroupControl'
    | 'setShowTicketTagsModal'
    | 'setIsPackSaleScreen'
  > {
  navigation: SaleNavigation;
  filterProductsByCategory: (categoryId: string) => void;
  handleProductSelect: (product: Product) => void;
}

/** The product search and the ways out of the sale screen. */
export function useNativeUIOperations(options: OptionsSource<UIOperationOptions>) {
  const search = useSaleSearchOperations(options);
  const exits = useSaleNavigationActions(() => {
    const latest = readOptions(options);
    return { ...latest, callbacks: toNavigationSteps(latest.navigation) };
  });
  return { ...search, ...exits };
}

/**
 * Both `goBack` and `navigateToTableList` lead to the table list, whatever screen came before.
 */
const toNavigationSteps = (navigation: SaleNavigation) => ({
  // Without a department id, or with an empty one, the route gets no params object at all.
  navigateToPackageOrder: (departmentId?: string) =>
    navigation.popTo('PackageOrderScreen', departmentId ? { departmentId: String(departmentId) } : undefined),
  navigateToTableList: () => navigation.popTo('TableListScreen'),
  navigateToTableListWithChangeMode: (params: MainRoutes['TableListScreen']) =>
    navigation.popTo('TableListScreen', params),
  navigateToHome: () => navigation.popTo('MainTabs'),
  goBack: () => navigation.popTo('TableListScreen'),
});
