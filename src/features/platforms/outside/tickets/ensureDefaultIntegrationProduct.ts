/*
 * Looks for a product by name in a department's menu and creates it in the first category if it is
 * missing. The VAT templates are requested only once a creation is certain to be tried. Problems
 * are written to the console and answered with false.
 */
import { toList } from '@/core/http/toList';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import { productService } from '@/data/catalogue/productService';
import { departmentService } from '@/data/departments/saleDepartmentService';
import { vatTemplateService } from '@/data/vats/vatTemplateService';
import type { VatTemplate } from '@/data/vats/vatTypes';
import { DEFAULT_PRODUCT_PRICE } from '@/features/platforms/tickets/defaultProduct';

/** Adds a placeholder product to the department's menu. True only if it was created now; never throws. */
export async function ensureDefaultIntegrationProduct(
  departmentId: string,
  productName: string,
): Promise<boolean> {
  try {
    // `products` includes those of every category.
    const { categories, products, menuId } = await departmentService.getSalesCategories(departmentId);
    // Names are compared exactly, so different case or spacing counts as missing. False here means
    // that nothing had to be created.
    if (products.some(({ name }) => name === productName)) return false;
    const [category] = categories;
    // A product is created inside a menu and a category, so without either one there is nowhere to
    // put it.
    if (!menuId || !category) {
      const found = { productName, menuId, categoryCount: categories.length };
      console.warn('[ensureDefaultIntegrationProduct] Menü veya kategori bulunamadı', found);
      return false;
    }
    const vatTemplates = toList<VatTemplate>((await vatTemplateService.getAllVatTemplates()).data);
    // The time in `code` tells apart products made at different moments. The first template not
    // marked inactive is used, and the id is empty if there is none.
    const result = await productService.createProduct(menuId, category.id, {
      name: productName,
      code: `Integration-${Date.now()}`,
      price: DEFAULT_PRODUCT_PRICE,
      order: 9999,
      vatTemplateId: vatTemplates.find(({ isActive }) => isActive !== false)?.id ?? '',
      currencyId: DEFAULT_CURRENCY_ID,
      color: '#FF0000',
    });
    return result.success;
  } catch (error) {
    console.error('[ensureDefaultIntegrationProduct] Ürün oluşturulamadı', error);
    return false;
  }
}
