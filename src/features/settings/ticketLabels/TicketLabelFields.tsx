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
import { useRowKeys } from '../shared/useRowKeys';
import type { TicketLabelForm } from '../store/ui2/ticketLabels';
import { DropdownPickerInner } from './DropdownPicker';
import { TagCard } from './TagCard';
import { NEW_TAG, NO_VALUE } from './ticketLabelForm';

interface TicketLabelFieldsProps {
  form: TicketLabelForm;
  setFields: (fields: Partial<TicketLabelForm>) => void;
}

const PROPERTIES = [...tagGroupProperties1, ...tagGroupProperties2].map(({ name }, id) => ({ id, name }));

export function TicketLabelFields({ form, setFields }: TicketLabelFieldsProps) {
  const { tags, properties } = form;
  const { keys, removeKey } = useRowKeys(tags.length);
  return (
    <>
      <TextField
        label="Adisyon Etiketi Adı *"
        placeholder="Etiket adı giriniz"
        maxLength={100}
        value={form.name}
        error={form.nameError}
        onChangeText={(name) => setFields({ name, nameError: false })}
      />
      <DropdownPickerInner
        label="Etiket Tipi *"
        placeholder="Etiket Tipi Seçiniz"
        options={tagGroupType}
        value={form.groupType}
        hasError={form.groupTypeError}
        onSelect={(groupType) => setFields({ groupType, tags: tags.map((tag) => ({ ...tag, ...NO_VALUE })) })}
      />
      <DropdownPickerInner
        label="Numaratör"
        placeholder="Numaratör Tipi Seçiniz"
        options={tagGroupNumeratorType}
        value={form.numeratorType}
        onSelect={(numeratorType) => setFields({ numeratorType })}
      />
      <DropdownPickerInner
        label="Etiket Seçildikten Sonra"
        placeholder="İşlem Seçiniz"
        options={tagGroupAction}
        value={form.actionType}
        onSelect={(actionType) => setFields({ actionType })}
      />
      <CheckList
        label="Özellikler"
        options={PROPERTIES}
        selectedIds={properties.flatMap((isOn, at) => (isOn ? [at] : []))}
        onToggle={(id) => setFields({ properties: properties.map((isOn, at) => (at === id ? !isOn : isOn)) })}
      />
      <Button
        kind="secondary"
        icon="PlusCircle"
        text="Etiket Ekle"
        onPress={() => setFields({ tags: [...tags, NEW_TAG] })}
      />
      {tags.map((tag, index) => (
        <TagCard
          key={keys[index]}
          tag={tag}
          position={index + 1}
          groupType={form.groupType}
          onChange={(fields) =>
            setFields({ tags: tags.map((other, at) => (at === index ? { ...other, ...fields } : other)) })
          }
          onRemove={() => {
            removeKey(index);
            setFields({ tags: tags.filter((_, at) => at !== index) });
          }}
        />
      ))}
    </>
  );
}
