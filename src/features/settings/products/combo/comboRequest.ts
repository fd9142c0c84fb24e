/*
 * Validates a combo menu form and turns it into the product to be written, in both cases adding
 * the groups to what the general product functions return. Group problems keep the positions of
 * the groups, so a caller can match them by index.
 */
import type { WrittenProduct } from '@/data/catalogue/catalogueTypes';
import type { Problems } from '@/features/settings/shared/formFields';
import type { ComboForm, ComboGroupDraft } from '@/features/settings/store/productForms';
import { findGeneralProblems, findVatProblem, toNewProduct } from '../form/productRequests';

export type ComboMenu = ComboForm & { comboGroups: ComboGroupDraft[] };

export const findComboProblems = (form: ComboMenu): Problems<ComboMenu> => ({
  ...findGeneralProblems(form),
  vatTemplateId: findVatProblem(form),
  comboGroups:
    form.comboGroups.length > 0
      ? form.comboGroups.map((group) => ({ items: findGroupProblem(group) }))
      : 'En az bir ürün grubu eklemelisiniz',
});

export function toComboRequest(form: ComboMenu, currencyId: string): WrittenProduct {
  // Shared by all groups of one call: groups with two and one portions give the orders 1, 2 and 3.
  let detailCount = 0;
  // Yields one detail per selected portion. Incomplete entries are filtered out before the counter
  // moves, so they leave no gap.
  const toDetails = ({ productId, selectedPortions }: ComboGroupDraft['items'][number]) =>
    selectedPortions
      .filter(({ id }) => productId && id)
      .map(({ id, extraPrice = 0 }) => ({ productId, portionId: id, extraPrice, order: ++detailCount }));
  return {
    ...toNewProduct(form, { currencyId, isComboMenu: true }),
    comboMenuProducts: form.comboGroups.map(({ groupName, items }, at) => ({
      groupName,
      order: at + 1,
      details: items.flatMap(toDetails),
    })),
  };
}

/**
 * A missing product anywhere in the group is reported before a missing portion; a complete group
 * gives undefined.
 */
function findGroupProblem({ groupName, items }: ComboGroupDraft) {
  if (items.some(({ productId }) => !productId)) return `${groupName} grubunda seçilmemiş ürün var`;
  const bare = items.find(({ selectedPortions }) => selectedPortions.length === 0);
  return bare && `${groupName} grubunda ${bare.productName} için en az bir porsiyon gerekli`;
}
