/*
 * Wraps shared inputs for the product dialogs, adding fixed Turkish texts and limits and passing
 * the other props through. The exports are memoised, so an input renders again when a prop changes
 * identity; an inline callback is enough for that.
 */
import { type ComponentProps, memo } from 'react';
import { OptionPicker } from '@/features/settings/shared/OptionPicker';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { FormSection as FormSectionInner } from '@/ui/controls/fields/FormSection';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';

type Option = { id: string; name?: string | null };

/**
 * The wrapped functions below are hoisted declarations, which is why memo can take them before
 * they appear; as const arrows they would fail at load.
 */
export const FormSection = memo(FormSectionInner);
export const FormInput = memo(FormInputInner);
export const PropertyGroupCheckList = memo(PropertyGroupCheckListInner);
export const VatPickerButton = memo(VatPickerButtonInner);

function FormInputInner({ hasError, ...field }: TextFieldProps & { hasError?: boolean }) {
  // The spread comes last, so a caller's maxLength wins: the product code field passes 36 and gets
  // 36, not 100.
  return <TextField maxLength={100} error={hasError} {...field} />;
}

interface PropertyGroupCheckListProps {
  propertyGroups: readonly Option[];
  selectedIds: readonly string[];
  onToggle: (id: string) => void;
}

function PropertyGroupCheckListInner({ propertyGroups, ...list }: PropertyGroupCheckListProps) {
  return <CheckList {...list} options={propertyGroups} emptyText="Aktif özellik grubu bulunmuyor" />;
}

interface VatPickerButtonProps
  extends Omit<ComponentProps<typeof OptionPicker<string>>, 'label' | 'placeholder' | 'title'> {
  /** Shown in the field while no option is chosen. */
  label: string;
  /** Shown above the field. */
  caption?: string;
}

function VatPickerButtonInner({ label, caption, ...picker }: VatPickerButtonProps) {
  // The names shift here: caption becomes the picker's label and label its placeholder.
  return <OptionPicker {...picker} label={caption} placeholder={label} title="KDV Seçin" />;
}
