import { StyleSheet } from 'react-native';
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
import { OptionPicker } from '../shared/OptionPicker';
import type { DepartmentDialogForm } from '../store/ui2/departments';
import { DepartmentTicketTagsModalInner } from './DepartmentTicketTagsModal';

export interface DepartmentLists {
  menus: readonly Menu[];
  regions: readonly SalesRegion[];
  allTicketTagGroups: readonly TicketTagGroup[];
}

interface DepartmentFieldsProps extends DepartmentLists {
  form: DepartmentDialogForm;
  setFields: (fields: Partial<DepartmentDialogForm>) => void;
  pickerPrefix: string;
}

const PICKERS = [
  { field: 'posMenu', label: 'POS Menü', list: 'menus' },
  { field: 'terminalMenu', label: 'Terminal Menü', list: 'menus' },
  { field: 'posRegion', label: 'POS Masa Görünümü', list: 'regions' },
  { field: 'terminalRegion', label: 'Terminal Masa Görünümü', list: 'regions' },
] as const;

const TYPES = departmentService.getDepartmentTypesLocal().map(({ key, value }) => ({ id: key, name: value }));

export function DepartmentFields({ form, setFields, pickerPrefix, ...lists }: DepartmentFieldsProps) {
  const theme = useThemeTokens();
  const tagIds = form.selectedTicketTagIds;
  const toggleTag = (id: string) =>
    setFields({
      selectedTicketTagIds: tagIds.includes(id) ? tagIds.filter((other) => other !== id) : [...tagIds, id],
    });
  return (
    <>
      <TextField
        label="Departman Adı *"
        placeholder="Departman adı giriniz"
        textAlign="center"
        maxLength={50}
        value={form.name}
        error={!form.name.trim() && !form.formValid}
        onChangeText={(name) => setFields(name.trim() ? { name, formValid: true } : { name })}
      />
      {PICKERS.map(({ field, label, list }) => (
        <OptionPicker
          key={field}
          pickerKey={`${pickerPrefix}_${field}`}
          label={label}
          placeholder={list === 'menus' ? 'Menü Seçin' : 'Bölge Seçin'}
          options={lists[list]}
          selectedId={form[`${field}Id`]}
          onSelect={(id) => setFields({ [`${field}Id`]: id })}
        />
      ))}
      <RadioList
        label="Departman Tipi"
        options={TYPES}
        selectedId={form.type}
        onSelect={(type) => setFields({ type })}
      />
      <ListRow
        title="Adisyon Etiketi Eslestirmesi"
        trailing={<Badge tone="accent" text={tagIds.length} />}
        hasChevron
        hasDivider={false}
        style={[styles.tags, theme.borderMedium]}
        onPress={() => setFields({ showTicketTagsModal: true })}
      />
      <SwitchRow
        title="Ürünleri Ayırarak İşlem Yap"
        value={form.isSplitTicketItems}
        onValueChange={(isSplitTicketItems) => setFields({ isSplitTicketItems })}
      />
      <DepartmentTicketTagsModalInner
        visible={form.showTicketTagsModal}
        allTicketTagGroups={lists.allTicketTagGroups}
        selectedTicketTagIds={tagIds}
        onToggleTag={toggleTag}
        onHide={() => setFields({ showTicketTagsModal: false })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tags: { paddingHorizontal: 12, borderWidth: 1, borderRadius: radius.control },
});
