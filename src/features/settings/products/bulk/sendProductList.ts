/*
 * Sends the entered rows in one request and turns the response into messages. The rows are reduced
 * to the fields of the request and numbered by position; a response with data is then reported by
 * product, and anything else becomes one failure message.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { getAlertService } from '@/core/ports/alertService';
import type { ProductList, ProductListResult } from '@/data/catalogue/catalogueTypes';
import { FailedRequestError } from '@/data/createMutation';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import type { ListProductRow } from '@/features/settings/store/productForms';

const FAILURE = 'Ürünler eklenirken bir hata oluştu';

/** Resolves to true once the server has reported on the products, also if it refused some or all of them. */
export const sendProductList = (
  rows: readonly ListProductRow[],
  create: (list: ProductList) => Promise<HttpResult<ProductListResult | null>>,
) =>
  runWithToast(
    async () => {
      const result = await create(toProductList(rows));
      // Replaces the error text of the result with the fixed message but keeps its other fields.
      if (!result.success) throw new FailedRequestError({ ...result, error: FAILURE });
      // A success without data says nothing about the products, so it is treated as a failure.
      if (!result.data) throw new Error(FAILURE);
      showOutcome(result.data);
    },
    { success: '', failure: FAILURE },
  );

/**
 * Numbers the rows afresh, because deleting leaves gaps: stored orders 1 and 3 are sent as 1 and
 * 2. The tempId and the VAT name stay behind.
 */
const toProductList = (rows: readonly ListProductRow[]): ProductList => ({
  products: rows.map(({ name, code, price, color, vatTemplateId, currencyId }, at) => ({
    name,
    code,
    price,
    color,
    order: at + 1,
    vatTemplateId,
    currencyId,
  })),
});

function showOutcome({ successProducts, errorProducts }: ProductListResult) {
  // The Set drops repeated names and keeps their first order; without errorProducts it is empty.
  // Both messages below appear when only some products were refused.
  const failedNames = [...new Set(errorProducts?.map(({ name }) => name))];
  if (failedNames.length > 0) getAlertService().error(`${failedNames.join(', ')} ürünleri eklenemedi`);
  if (successProducts?.length) getAlertService().success(`${successProducts.length} ürün başarıyla eklendi`);
}
