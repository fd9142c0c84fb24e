/*
 * Supplies the tabs that the platform dialogs are built from: switches, advanced fields and a list
 * of restaurant cards. None of them keeps settings of its own; each edit makes a changed copy and
 * passes it to setSettings or onChange. Empty required fields are marked only while formValid is
 * false.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DepartmentType } from '@/core/types/departmentType';
import { useDepartment } from '@/features/ticket/useDepartment';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { colors, ns } from '@/ui/theme/themeIndex';
import { type PlatformSettings, wholeNumberOr, withEntryChanged } from './platformForm';

export interface TabProps<Settings> {
  settings: Settings;
  /**
   * Takes the whole settings, not a part, so callers spread the current ones first; otherwise the
   * other members would be lost.
   */
  setSettings: (settings: Settings) => void;
  formValid: boolean;
}

/**
 * Filters on each render and so returns a new array each time, which matters if it is used as a
 * dependency.
 */
export const usePackageDepartments = () =>
  useDepartment().departments.filter(({ type }) => type === DepartmentType.Package);

/**
 * The three members come from PlatformSettings, so this tab fits any settings type that extends
 * it. Only the label of the first switch differs by platform.
 */
export function BasicTab<Settings extends PlatformSettings>({
  enableLabel,
  settings,
  setSettings,
}: TabProps<Settings> & { enableLabel: string }) {
  const switches = [
    ['isEnable', enableLabel],
    ['automaticallyAcceptOrder', 'Siparişleri Otomatik Kabul Et'],
    ['isLogEnable', 'Log Kaydı Tut'],
  ] as const;
  return switches.map(([field, title]) => (
    <Card key={field} style={ns.py2}>
      <SwitchRow
        title={title}
        text={settings[field] ? 'Aktif' : 'Pasif'}
        value={Boolean(settings[field])}
        onValueChange={(isOn) => setSettings({ ...settings, [field]: isOn })}
      />
    </Card>
  ));
}

/**
 * Fields are required unless isOptional is set: they get a star and an error mark when empty. The
 * department follows its own flag, and the interval is required in any case.
 */
interface AdvancedTabProps<Settings> extends TabProps<Settings> {
  defaultInterval: number;
  isDepartmentOptional?: boolean;
  fields: { field: keyof Settings & string; label: string; isSecret?: boolean; isOptional?: boolean }[];
}

export function AdvancedTab<Settings extends PlatformSettings>({
  settings,
  setSettings,
  formValid,
  defaultInterval,
  isDepartmentOptional,
  fields,
}: AdvancedTabProps<Settings>) {
  const departments = usePackageDepartments();
  // Empty text, null, undefined and 0 all count as missing. While the form is valid nothing does,
  // so a new form is not full of error marks.
  const isMissing = (field: keyof Settings) => !formValid && !settings[field];
  const lacksDepartment = !isDepartmentOptional && isMissing('departmentId');
  // The list is no text field with an error prop of its own, so its View gets this ref and its
  // Card the red border.
  const departmentList = useInvalidField(lacksDepartment);
  return (
    <>
      <NumberField
        label="Sipariş Kontrol Süresi (Saniye) *"
        number={settings.checkOrderTimeInSeconds}
        toNumber={(text) => wholeNumberOr(defaultInterval, text)}
        error={isMissing('checkOrderTimeInSeconds')}
        onChangeNumber={(checkOrderTimeInSeconds) => setSettings({ ...settings, checkOrderTimeInSeconds })}
      />
      <FormSection label="Departman Seçimi">
        <View ref={departmentList}>
          <Card style={[styles.departments, lacksDepartment && styles.invalid]}>
            <RadioList
              options={departments}
              selectedId={settings.departmentId}
              onSelect={(departmentId) => setSettings({ ...settings, departmentId })}
            />
          </Card>
        </View>
      </FormSection>
      {fields.map(({ field, label, isSecret, isOptional }) => (
        <PlainField
          key={field}
          label={isOptional ? label : `${label} *`}
          isSecret={isSecret}
          value={String(settings[field] ?? '')}
          error={!isOptional && isMissing(field)}
          onChangeText={(text) => setSettings({ ...settings, [field]: text })}
        />
      ))}
    </>
  );
}

/**
 * Knows nothing about the members of an entry: the platform draws the fields and passes back only
 * what changed, such as one member, which is then merged into that entry.
 */
interface RestaurantTabProps<Entry> {
  entries: Entry[];
  newEntry: Entry;
  onChange: (entries: Entry[]) => void;
  /** Shown before the delete button. */
  renderAction?: (position: number) => ReactNode;
  renderFields: (entry: Entry, change: (change: Partial<Entry>) => void, position: number) => ReactNode;
}

export function RestaurantTab<Entry>({
  entries,
  newEntry,
  onChange,
  renderAction,
  renderFields,
}: RestaurantTabProps<Entry>) {
  // Positions count from 0 and titles from 1, so position 1 is Restoran 2. The delete button is
  // left out for a single entry, so the list cannot be emptied here.
  const renderCard = (entry: Entry, position: number) => {
    const title = `Restoran ${position + 1}`;
    return (
      <Card key={title} style={[ns.gap3, ns.pt2]}>
        <View style={[ns.rowCenter, styles.cardHeader]}>
          <AppText weight="semibold" style={ns.flex1}>
            {title}
          </AppText>
          {renderAction?.(position)}
          {entries.length > 1 ? (
            <IconButton
              icon="Trash2"
              label={`${title} sil`}
              size={18}
              tone="danger"
              onPress={() => onChange(entries.filter((_, at) => at !== position))}
            />
          ) : null}
        </View>
        {renderFields(entry, (change) => onChange(withEntryChanged(entries, position, change)), position)}
      </Card>
    );
  };
  // The new entry may be a shared constant. That works because edits copy an entry before changing
  // it, so the constant itself stays blank.
  return (
    <>
      <Button
        kind="secondary"
        icon="Plus"
        text="Yeni Restoran"
        onPress={() => onChange([...entries, newEntry])}
      />
      {entries.map(renderCard)}
    </>
  );
}

/** For keys, ids and addresses: the keyboard corrects nothing and the browser fills in no saved login. */
export const PlainField = (field: TextFieldProps) => (
  <TextField
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete={field.isSecret ? 'new-password' : 'off'}
    canReveal={false}
    {...field}
  />
);

/**
 * The minimum heights hold the layout when content is absent: the department card with no
 * departments, and the card header without a delete button.
 */
const styles = StyleSheet.create({
  departments: { minHeight: 48, paddingVertical: 0, paddingHorizontal: 12 },
  invalid: { borderColor: colors.danger[500] },
  cardHeader: { minHeight: 44 },
});
