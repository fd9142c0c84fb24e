import { useEffect } from 'react';
import { PickerField, type PickerFieldProps } from '@/ui/controls/fields/PickerField';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

interface OptionPickerProps<Id> extends Omit<PickerFieldProps<Id>, 'isOpen' | 'onOpenChange'> {
  /** Identifies this picker's open state in the store; unique per field. */
  pickerKey: string;
}

/** A `PickerField` whose open state is kept in the settings store. */
export function OptionPicker<Id extends string | number>({ pickerKey, ...field }: OptionPickerProps<Id>) {
  const isOpen = useSettingsUI5Store((store) => store.su5PickerVisibility.visibleKeys[pickerKey] === true);
  // A dialog that closes under its open picker would otherwise reopen with the list showing.
  useEffect(() => (isOpen ? () => setOpen(pickerKey, false) : undefined), [isOpen, pickerKey]);
  return <PickerField {...field} isOpen={isOpen} onOpenChange={(visible) => setOpen(pickerKey, visible)} />;
}

const setOpen = (key: string, visible: boolean) =>
  useSettingsUI5Store.getState().setSu5PickerVisible({ key, visible });
