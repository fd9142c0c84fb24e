/*
 * Converts a property group from the stored record to the form and from the form to a request, and
 * checks the form in between. The functions are pure, and the update request is built on the one
 * for a new group.
 */
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { WrittenPropertyGroup } from '@/data/propertyGroups/propertyGroupService';
import type { Problems } from '../shared/formFields';
import type { FeatureGroupForm } from '../store/ui1/featureGroups';

/**
 * `??` replaces only missing values, so a stored maximum of 0 stays 0 while an absent one becomes
 * 1.
 */
export const toGroupForm = (group: PropertyGroup): Omit<FeatureGroupForm, 'formValid'> => ({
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
});

/** Only a new group needs a tag. */
export function findGroupProblems(
  { name, code, tag, properties }: FeatureGroupForm,
  { needsTag }: { needsTag: boolean },
): Problems<FeatureGroupForm> {
  const required = (text: string) => !text && 'Lütfen tüm zorunlu alanları doldurun';
  // `properties` holds either one message for the empty list or one entry per row, in row order.
  return {
    name: required(name),
    code: required(code),
    tag: needsTag && required(tag),
    properties:
      properties.length === 0
        ? 'En az bir özellik eklemelisiniz'
        : properties.map((property) => ({ name: required(property.name) })),
  };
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

/**
 * `branchId` and `isActive` must follow the spread, or the empty branch and the true status of a
 * new group would win.
 */
export const toChangedGroupRequest = (
  form: FeatureGroupForm,
  { id, branchId, isActive }: PropertyGroup,
): WrittenPropertyGroup => ({ id, ...toNewGroupRequest(form), branchId, isActive });

/**
 * '' parses to NaN and becomes 0; '-2' is raised to 0.
 */
export const readMinQuantity = (text: string): number => Math.max(0, Number.parseInt(text, 10) || 0);

/**
 * The lower limit is the minimum, or 1 when that is 0.
 */
export const readMaxQuantity = (text: string, minQuantity: number): number =>
  Math.max(minQuantity || 1, Number.parseInt(text, 10) || 1);
