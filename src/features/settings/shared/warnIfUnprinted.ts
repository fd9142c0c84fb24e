import { getAlertService } from '@/core/ports/alertService';
import {
  usePrinterMapsSettingsQuery,
  usePrinterTemplatesSettingsQuery,
} from '@/data/printers/printerQueries';
import type { PrinterMap } from '@/data/printers/printerTypes';
import { isForKitchen } from '@/data/printers/templateTypes';

/** By what was created: how the message begins, and the scopes that a redirection must leave open to include it. */
const CREATED = {
  department: ['Yeni departmanın siparişleri', ['departmentId']],
  category: ['Yeni kategorinin ürünleri', ['menuCategoryId', 'menuProductId']],
  product: ['Yeni ürün siparişleri', ['menuProductId']],
} satisfies Record<string, [string, (keyof PrinterMap)[]]>;

/**
 * A branch that redirects its kitchen slips by department, category or product prints nothing of a new one until that is
 * redirected too. A product of a category that prints nothing needs no warning.
 */
export async function warnIfUnprinted(created: keyof typeof CREATED, categoryId?: string): Promise<void> {
  const [templates, maps] = await Promise.all([
    usePrinterTemplatesSettingsQuery.fetch(),
    usePrinterMapsSettingsQuery.fetch(),
  ]);
  const kitchenIds = templates.filter(isForKitchen).map(({ id }) => id);
  const kitchenMaps = maps
    .filter(({ printerTemplateId }) => kitchenIds.includes(printerTemplateId))
    .filter(({ menuCategoryId }) => !categoryId || !menuCategoryId || menuCategoryId === categoryId);
  const [what, scopes] = CREATED[created];
  if (!kitchenMaps.length || kitchenMaps.some((map) => scopes.every((scope) => !map[scope]))) return;
  getAlertService().warning(
    `${what} henüz hiçbir mutfak yazıcısına gitmiyor. Yazıcı yönlendirmesini yönetim panelinde ekleyin.`,
  );
}
