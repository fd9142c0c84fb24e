/*
 * Shows the name of the chosen option in a pressable box and opens a dialog with all options. A
 * press sets the open state, the dialog's `onPick` hands the id to the caller, and its `onClose`
 * resets the open state. The selection lives with the caller; the open state lives here unless the
 * caller takes it over.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PickDialog } from '@/ui/dialogs/PickDialog';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useInvalidField } from './invalidFields';

export interface PickerFieldProps<Id> {
  label?: string;
  /** Shown while no option has `selectedId`. */
  placeholder: string;
  /** The title of the list. */
  title?: string;
  /** The shape of the list. */
  form?: 'card' | 'sheet';
  options: readonly { id: Id; name?: string | null }[];
  /**
   * An id that no option has is treated like null: the placeholder is shown.
   */
  selectedId: Id | null | undefined;
  onSelect: (id: Id) => void;
  hasError?: boolean;
  disabled?: boolean;
  searchPlaceholder?: string;
  emptyText?: string;
  /** Pass both to keep the open state outside the field. */
  isOpen?: boolean;
  onOpenChange?: (isOpen: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

/** A field that shows the chosen option and opens the list of all. */
export function PickerField<Id extends string | number>({
  label,
  placeholder,
  title = 'Seçin',
  form,
  options,
  selectedId,
  onSelect,
  hasError,
  disabled,
  searchPlaceholder,
  emptyText,
  isOpen,
  onOpenChange,
  style,
}: PickerFieldProps<Id>) {
  const theme = useThemeTokens();
  const outer = useInvalidField(hasError === true);
  const [isOpenHere, setOpenHere] = useState(false);
  // With a handler from the caller, the local state is never written and stays false, so the list
  // opens only when the caller passes `isOpen` back as true.
  const setOpen = onOpenChange ?? setOpenHere;
  // An option with a null or empty name can be selected, but the field then shows the placeholder
  // in the subtle tone, while the list shows "Adsız" for it.
  const chosenName = options.find(({ id }) => id === selectedId)?.name;
  const text = chosenName || placeholder;
  // The dialog is mounted only while open, so it starts anew each time. Its items have the wide id
  // type `string | number`; the cast back to `Id` holds because the ids are taken from `options`.
  // `onPick` does not close the list, which stays until the dialog calls `onClose`.
  return (
    <View ref={outer} style={[ns.gap1h, style]}>
      {label ? <AppText variant="label">{label}</AppText> : null}
      <AppPressable
        label={label ? `${label}: ${text}` : text}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={[styles.field, theme.bgSurface, hasError ? styles.invalid : theme.borderMedium]}
      >
        <AppText size={16} tone={chosenName ? 'default' : 'subtle'} lines={1} style={ns.flex1}>
          {text}
        </AppText>
        <Icon name="ChevronDown" size={18} color={theme.textSubtle.color} />
      </AppPressable>
      {(isOpen ?? isOpenHere) ? (
        <PickDialog<{ id: string | number; name: string }>
          title={title}
          form={form}
          maxHeightRatio={searchPlaceholder ? undefined : 0.6}
          items={options.map(({ id, name }) => ({ id, name: name || 'Adsız' }))}
          selectedId={selectedId}
          searchPlaceholder={searchPlaceholder}
          emptyText={emptyText}
          onPick={({ id }) => onSelect(id as Id)}
          onClose={() => setOpen(false)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  invalid: { borderColor: colors.danger[500] },
});
