import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { MainRoutes } from '@/data/mainRoutes';

/** `popTo` returns to a route that is in the stack and otherwise replaces the sale screen with it. */
export type SaleNavigation = Pick<NativeStackNavigationProp<MainRoutes>, 'popTo' | 'replace'>;

type TargetParams = NonNullable<MainRoutes['TableListScreen']>;

/** Opens the route for a target of the ticket hooks, such as "/table-order". */
export function navigateToTarget(
  navigation: Pick<SaleNavigation, 'popTo'>,
  target: string,
  params?: TargetParams,
): void {
  if (target.includes('table-order') || target.includes('table-list')) {
    navigation.popTo('TableListScreen', params && toTableListParams(params));
  } else if (target.includes('package-order')) {
    navigation.popTo('PackageOrderScreen', params && { departmentId: params.departmentId });
  } else {
    navigation.popTo('MainTabs');
  }
}

function toTableListParams(params: TargetParams): TargetParams {
  const { splitMode, splitItems, originalTicketId, departmentId, changeTableMode, currentTableId } = params;
  return { splitMode, splitItems, originalTicketId, departmentId, changeTableMode, currentTableId };
}
