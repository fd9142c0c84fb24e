import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { WrittenPropertyGroup } from '@/data/propertyGroups/propertyGroupService';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import type { FeatureGroupForm } from '../store/ui1/featureGroups';

export const toGroupForm = (group: PropertyGroup): FeatureGroupForm => ({
  name: group.name ?? '',
  code: group.code ?? '',
  tag: group.tag ?? '',
  minQuantity: group.minQuantity ?? 0,
  maxQuantity: group.maxQuantity ?? 1,
  includeProductPrice: group.includeProductPrice ?? true,
  propertyQuantity: group.propertyQuantity ?? false,
  properties: (group.properties ?? []).map(({ name, price, id, propertyGroupId }) => ({
    name,
    price: price ?? 0,
    id,
    propertyGroupId,
  })),
  formValid: true,
});

/** Returns the warning for the first check that fails. */
export function findGroupProblem(
  { name, code, tag, properties }: FeatureGroupForm,
  { needsTag }: { needsTag: boolean },
): string | undefined {
  if (!name || !code || (needsTag && !tag) || properties.some((property) => !property.name))
    return 'Lütfen tüm zorunlu alanları doldurun';
  if (properties.length === 0) return 'En az bir özellik eklemelisiniz';
  if (properties.some(({ price }) => Number.isNaN(price))) return UNREADABLE_AMOUNT;
}

/** The page fills in the branch. */
export const toNewGroupRequest = (form: FeatureGroupForm): WrittenPropertyGroup => ({
  branchId: '',
  name: form.name.trim(),
  code: form.code.trim(),
  tag: form.tag.trim(),
  minQuantity: form.minQuantity,
  maxQuantity: form.maxQuantity,
  includeProductPrice: form.includeProductPrice,
  propertyQuantity: form.propertyQuantity,
  isActive: true,
  properties: form.properties,
});

export const toChangedGroupRequest = (
  form: FeatureGroupForm,
  { id, branchId, isActive }: PropertyGroup,
): WrittenPropertyGroup => ({ id, ...toNewGroupRequest(form), branchId, isActive });

export const readMinQuantity = (text: string): number => Math.max(0, Number.parseInt(text, 10) || 0);

export const readMaxQuantity = (text: string, minQuantity: number): number =>
  Math.max(minQuantity || 1, Number.parseInt(text, 10) || 1);
