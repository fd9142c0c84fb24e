import type { WrittenProduct } from '@/data/catalogue/catalogueTypes';
import type { ComboForm, ComboGroupDraft } from '@/features/settings/store/productForms';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { findGeneralProblem, NO_VAT, toNewProduct } from '../form/productRequests';
import type { FormProblem } from '../formSaving';

export const GROUPS_TAB = 2;

export function findComboProblem(form: ComboForm, groups: ComboGroupDraft[]): FormProblem | null {
  const general = findGeneralProblem(form);
  if (general) return general;
  if (!form.vatTemplateId) return NO_VAT;
  const text =
    groups.length > 0 ? groups.map(findGroupProblem).find(Boolean) : 'En az bir ürün grubu eklemelisiniz';
  return text ? { tab: GROUPS_TAB, text } : null;
}

export function toComboRequest(
  form: ComboForm,
  groups: ComboGroupDraft[],
  currencyId: string,
): WrittenProduct {
  let detailCount = 0;
  const toDetails = ({ productId, selectedPortions }: ComboGroupDraft['items'][number]) =>
    selectedPortions
      .filter(({ id }) => productId && id)
      .map(({ id, extraPrice = 0 }) => ({ productId, portionId: id, extraPrice, order: ++detailCount }));
  return {
    ...toNewProduct(form, { currencyId, isComboMenu: true }),
    comboMenuProducts: groups.map(({ groupName, items }, at) => ({
      groupName,
      order: at + 1,
      details: items.flatMap(toDetails),
    })),
  };
}

function findGroupProblem({ groupName, items }: ComboGroupDraft): string | null {
  if (items.some(({ productId }) => !productId)) return `${groupName} grubunda seçilmemiş ürün var`;
  const bare = items.find(({ selectedPortions }) => selectedPortions.length === 0);
  if (bare) return `${groupName} grubunda ${bare.productName} için en az bir porsiyon gerekli`;
  const portions = items.flatMap(({ selectedPortions }) => selectedPortions);
  return portions.some(({ extraPrice }) => Number.isNaN(extraPrice)) ? UNREADABLE_AMOUNT : null;
}
