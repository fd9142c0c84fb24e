/*
 * Draws the fields that the add and edit dialogs share. The form lives with the caller: values are
 * read from fields.form, and every change goes back through fields.set as a partial update. The
 * label sheet is part of the same form, including whether it is open, so its choices are kept
 * there until the dialog is saved.
 */
import { StyleSheet } from 'react-native';
import { toggled } from '@/core/utils/objects';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { departmentService } from '@/data/departments/departmentService';
import type { SalesRegion } from '@/data/tables/tableTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { Badge } from '@/ui/feedback/Badge';
import { ListRow } from '@/ui/layout/ListRow';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { FormFields } from '../shared/formFields';
import { OptionPicker } from '../shared/OptionPicker';
import type { DepartmentDialogForm } from '../store/ui2/departments';
import { DepartmentTicketTagsModalInner } from './DepartmentTicketTagsModal';

/**
 * The choices on offer. Callers pass an empty array for a list that has not been read, so empty
 * does not prove that the branch has none.
 */
export interface DepartmentLists {
  menus: readonly Menu[];
  regions: readonly SalesRegion[];
  allTicketTagGroups: readonly TicketTagGroup[];
}

interface DepartmentFieldsProps extends DepartmentLists {
  fields: FormFields<DepartmentDialogForm>;
  /**
   * Keeps the picker keys of the two dialogs apart: 'addDept' gives addDept_posMenu, 'editDept'
   * gives editDept_posMenu.
   */
  pickerPrefix: string;
}

/**
 * Each field name plus "Id" is the form member that the picker reads and writes, so posMenu stands
 * for posMenuId. The list member names the entry of DepartmentLists to offer. The as const is
 * needed for TypeScript to check both as literal keys.
 */
const PICKERS = [
  { field: 'posMenu', label: 'POS Menü', list: 'menus' },
  { field: 'terminalMenu', label: 'Terminal Menü', list: 'menus' },
  { field: 'posRegion', label: 'POS Masa Görünümü', list: 'regions' },
  { field: 'terminalRegion', label: 'Terminal Masa Görünümü', list: 'regions' },
] as const;

/**
 * Built once when the module loads, since the types come from a local call and not from a query.
 * The key and value pairs are renamed to the id and name that RadioList is given.
 */
const TYPES = departmentService.getDepartmentTypesLocal().map(({ key, value }) => ({ id: key, name: value }));

export function DepartmentFields({ fields, pickerPrefix, ...lists }: DepartmentFieldsProps) {
  const { form, set } = fields;
  const theme = useThemeTokens();
  // Adds the id if it is absent from the selection and removes it if present. Only the form
  // changes; links are written when the dialog is saved.
  const toggleTag = (id: string) => set({ selectedTicketTagIds: toggled(form.selectedTicketTagIds, id) });
  return (
    <>
      <TextField
        label="Departman Adı *"
        placeholder="Departman adı giriniz"
        textAlign="center"
        maxLength={50}
        {...fields.text('name')}
      />
      {PICKERS.map(({ field, label, list }) => (
        <OptionPicker
          key={field}
          pickerKey={`${pickerPrefix}_${field}`}
          label={label}
          placeholder={list === 'menus' ? 'Menü Seçin' : 'Bölge Seçin'}
          options={lists[list]}
          selectedId={form[`${field}Id`]}
          hasError={fields.isWrong(`${field}Id`)}
          onSelect={(id) => set({ [`${field}Id`]: id })}
        />
      ))}
      <RadioList
        label="Departman Tipi"
        options={TYPES}
        selectedId={form.type}
        onSelect={(type) => set({ type })}
      />
      <ListRow
        title="Adisyon Etiketi Eslestirmesi"
        trailing={<Badge tone="accent" text={form.selectedTicketTagIds.length} />}
        hasChevron
        hasDivider={false}
        style={[styles.tags, theme.borderMedium]}
        onPress={() => set({ showTicketTagsModal: true })}
      />
      <SwitchRow title="Ürünleri Ayırarak İşlem Yap" {...fields.toggle('isSplitTicketItems')} />
      <DepartmentTicketTagsModalInner
        visible={form.showTicketTagsModal}
        allTicketTagGroups={lists.allTicketTagGroups}
        selectedTicketTagIds={form.selectedTicketTagIds}
        onToggleTag={toggleTag}
        onHide={() => set({ showTicketTagsModal: false })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tags: { paddingHorizontal: 12, borderWidth: 1, borderRadius: radius.control },
});
