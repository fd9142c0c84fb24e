/*
 * Lays out the form for a ticket label group: its name, type, numerator, follow-up action,
 * property switches and one card per tag. Values come from `form`, and changes go back through
 * `set` as partial updates. The tag cards are rows of the same form, managed by `useFormRows`, and
 * they get the group's type because it decides which value input they show.
 */
import { Button } from '@/ui/controls/Button';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { TextField } from '@/ui/controls/fields/TextField';
import {
  tagGroupAction,
  tagGroupNumeratorType,
  tagGroupProperties1,
  tagGroupProperties2,
  tagGroupType,
} from '../common/tagGroupOptions';
import { type FormFields, useFormRows } from '../shared/formFields';
import type { TicketLabelForm } from '../store/ui2/ticketLabels';
import { DropdownPickerInner } from './DropdownPicker';
import { TagCard } from './TagCard';
import { NEW_TAG, NO_VALUE } from './ticketLabelForm';

/**
 * The id is the position in the joined list, and `form.properties` is read by the same position.
 * If the first list had 3 entries, the first of the second would get id 3. Changing the order here
 * would tie stored flags to other names.
 */
const PROPERTIES = [...tagGroupProperties1, ...tagGroupProperties2].map(({ name }, id) => ({ id, name }));

export function TicketLabelFields(fields: FormFields<TicketLabelForm>) {
  const { form, set, text, isWrong } = fields;
  const { rows, add } = useFormRows(fields, 'tags');
  // Choosing a type also spreads NO_VALUE over each tag, because another type uses other value
  // fields; it comes last so that it overrides the old values. Properties are kept as flags but
  // listed as ids: [true, false, true] gives [0, 2], and toggling id 1 flips only the middle flag.
  // Cards are keyed by the row's own key, since `index` shifts when an earlier tag is removed.
  return (
    <>
      <TextField
        label="Adisyon Etiketi Adı *"
        placeholder="Etiket adı giriniz"
        maxLength={100}
        {...text('name')}
      />
      <DropdownPickerInner
        label="Etiket Tipi *"
        placeholder="Etiket Tipi Seçiniz"
        options={tagGroupType}
        value={form.groupType}
        hasError={isWrong('groupType')}
        onSelect={(groupType) => set({ groupType, tags: form.tags.map((tag) => ({ ...tag, ...NO_VALUE })) })}
      />
      <DropdownPickerInner
        label="Numaratör"
        placeholder="Numaratör Tipi Seçiniz"
        options={tagGroupNumeratorType}
        value={form.numeratorType}
        onSelect={(numeratorType) => set({ numeratorType })}
      />
      <DropdownPickerInner
        label="Etiket Seçildikten Sonra"
        placeholder="İşlem Seçiniz"
        options={tagGroupAction}
        value={form.actionType}
        onSelect={(actionType) => set({ actionType })}
      />
      <CheckList
        label="Özellikler"
        options={PROPERTIES}
        selectedIds={form.properties.flatMap((isOn, at) => (isOn ? [at] : []))}
        onToggle={(id) => set({ properties: form.properties.map((isOn, at) => (at === id ? !isOn : isOn)) })}
      />
      <Button kind="secondary" icon="PlusCircle" text="Etiket Ekle" onPress={() => add(NEW_TAG)} />
      {rows.map(({ key, ...row }, index) => (
        <TagCard key={key} {...row} position={index + 1} groupType={form.groupType} />
      ))}
    </>
  );
}
