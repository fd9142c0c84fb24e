/*
 * Draws one tag of a ticket label group: a numbered heading with a delete button, the name, and a
 * value input that depends on the group's type. Edits go through the form helpers passed in as
 * props, so the card holds no state. TagValue picks the input, and with it the field of the tag
 * that is filled in: `count`, `price` with `serviceFree`, or `note`.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { NumberField, wholeNumberFrom } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { serviceFreeEnumToValue, serviceFreeTypeOptions, typeValueToEnum } from '../common/tagGroupOptions';
import type { FormFields } from '../shared/formFields';
import { PriceField } from '../shared/PriceField';
import type { TicketLabelTagRow } from '../store/ui2/ticketLabels';
import { DropdownPickerInner } from './DropdownPicker';
import { isPriced } from './ticketLabelForm';

/**
 * The type belongs to the group and not to the tag, so the same one is handed to each card beside
 * that tag's own fields.
 */
type TagFields = FormFields<TicketLabelTagRow> & { groupType: number | null };

/**
 * `position` counts from 1 and serves only the texts: 3 gives "Etiket 3" and the delete label
 * "Etiket 3 sil".
 */
export function TagCard({
  position,
  remove,
  ...fields
}: TagFields & { position: number; remove: () => void }) {
  const title = `Etiket ${position}`;
  return (
    <Card style={ns.gap2}>
      <View style={ns.rowCenter}>
        <AppText weight="semibold" style={ns.flex1}>
          {title}
        </AppText>
        <IconButton icon="Trash2" tone="danger" size={18} label={`${title} sil`} onPress={remove} />
      </View>
      <TextField label="Ad" placeholder="Etiket adı" maxLength={100} {...fields.text('name')} />
      <TagValue {...fields} />
    </Card>
  );
}

function TagValue({ form: tag, groupType, set, text, price }: TagFields) {
  // While no type is chosen, the entry for 0 is looked up; types without a branch of their own end
  // at the note field.
  const type = typeValueToEnum[groupType ?? 0];
  if (type === 'Person') {
    return (
      <NumberField
        label="Değer"
        placeholder="0"
        hidesZero
        number={tag.count}
        toNumber={wholeNumberFrom(0)}
        onChangeNumber={(count) => set({ count })}
      />
    );
  }
  // The picker below the price decides whether the number is treated as a rate. Choosing there
  // sets `serviceFree` alone and leaves the typed price as it is.
  if (isPriced(type)) {
    return (
      <>
        <PriceField
          label="Değer"
          isRate={tag.serviceFree === serviceFreeEnumToValue.Round}
          {...price('price')}
        />
        <DropdownPickerInner
          label="Oran / Tutar"
          placeholder="Oran / Tutar"
          options={serviceFreeTypeOptions}
          value={tag.serviceFree}
          onSelect={(serviceFree) => set({ serviceFree })}
        />
      </>
    );
  }
  return <TextField label="Değer" placeholder="Not" maxLength={100} {...text('note')} />;
}
