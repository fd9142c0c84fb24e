import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { NumberField, wholeNumberFrom } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { serviceFreeEnumToValue, serviceFreeTypeOptions, typeValueToEnum } from '../common/tagGroupOptions';
import { PriceField } from '../shared/PriceField';
import type { TicketLabelTagRow } from '../store/ui2/ticketLabels';
import { DropdownPickerInner } from './DropdownPicker';
import { isPriced } from './ticketLabelForm';

interface TagValueProps {
  tag: TicketLabelTagRow;
  groupType: number | null;
  onChange: (fields: Partial<TicketLabelTagRow>) => void;
}

export function TagCard({
  position,
  onRemove,
  ...value
}: TagValueProps & { position: number; onRemove: () => void }) {
  const title = `Etiket ${position}`;
  return (
    <Card style={ns.gap2}>
      <View style={ns.rowCenter}>
        <AppText weight="semibold" style={ns.flex1}>
          {title}
        </AppText>
        <IconButton icon="Trash2" tone="danger" size={18} label={`${title} sil`} onPress={onRemove} />
      </View>
      <TextField
        label="Ad"
        placeholder="Etiket adı"
        maxLength={100}
        value={value.tag.name}
        onChangeText={(name) => value.onChange({ name })}
      />
      <TagValue {...value} />
    </Card>
  );
}

function TagValue({ tag, groupType, onChange }: TagValueProps) {
  const type = typeValueToEnum[groupType ?? 0];
  if (type === 'Person') {
    return (
      <NumberField
        label="Değer"
        placeholder="0"
        hidesZero
        number={tag.count}
        toNumber={wholeNumberFrom(0)}
        onChangeNumber={(count) => onChange({ count })}
      />
    );
  }
  if (isPriced(type)) {
    return (
      <>
        <PriceField
          label="Değer"
          isRate={tag.serviceFree === serviceFreeEnumToValue.Round}
          price={tag.price}
          onChangePrice={(price) => onChange({ price })}
        />
        <DropdownPickerInner
          label="Oran / Tutar"
          placeholder="Oran / Tutar"
          options={serviceFreeTypeOptions}
          value={tag.serviceFree}
          onSelect={(serviceFree) => onChange({ serviceFree })}
        />
      </>
    );
  }
  return (
    <TextField
      label="Değer"
      placeholder="Not"
      maxLength={100}
      value={tag.note}
      onChangeText={(note) => onChange({ note })}
    />
  );
}
