/*
 * Shows the controls that pick a value, all of them controlled by four pieces of state in Choices.
 * Controls of the same kind share one state, so a change in one shows at once in the others: the
 * chips, the picker fields, the radio list and the check list all follow the same area. The
 * disabled switches keep a fixed value.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { ChoiceChip } from '@/ui/controls/choices/chips';
import { CheckList, RadioList } from '@/ui/controls/choices/choiceLists';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { PickerField } from '@/ui/controls/fields/PickerField';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

const AREAS = ['Salon', 'Bahçe', 'Teras', 'Paket Servis', 'Gel Al'];
/**
 * The name doubles as the id, so the area state can hold either a chip's text or a picked option's
 * id.
 */
const OPTIONS = AREAS.map((name) => ({ id: name, name }));
const COLORS = ['#e74c3c', '#e67e22', '#27ae60', '#3498db', '#9b59b6', '#34495e', '#a29bfe'];
const SPANS = ['Bugün', 'Hafta', 'Ay'].map((text) => ({ value: text, text }));
/**
 * Starts with the same three entries as SPANS, so one span state can drive both segmented
 * controls. Picking Yıl or Özel here leaves the shorter control with a value outside its options.
 */
const MANY = [...SPANS, { value: 'Yıl', text: 'Yıl' }, { value: 'Özel', text: 'Özel Tarih' }];

export function Choices() {
  // Some switches show the opposite of this value and negate what they report before storing it,
  // so each pair moves in opposite directions.
  const [isOn, setOn] = useState(true);
  // The radio and check lists take the first three areas; after Teras is passed over for Gel Al,
  // neither has a matching row. The check list gets a one-item array, so ticking a row replaces
  // the selection instead of adding to it.
  const [area, setArea] = useState('Salon');
  const [span, setSpan] = useState('Bugün');
  // Has to be one of COLORS for the grid to start with a selected cell.
  const [color, setColor] = useState('#27ae60');
  return (
    <View style={{ maxWidth: 480 }}>
      <Sample name="SwitchRow">
        <SwitchRow title="Otomatik yazdır" value={isOn} onValueChange={setOn} />
        <SwitchRow
          title="Servis ücreti"
          text="Her adisyona yüzde on eklenir, paket servis hariç"
          value={!isOn}
          onValueChange={(value) => setOn(!value)}
        />
        <SwitchRow title="Kapalı ve açık" value disabled onValueChange={setOn} />
        <SwitchRow title="Kapalı" value={false} disabled onValueChange={setOn} />
      </Sample>
      <Sample name="Toggle" style={[ns.row, ns.gap4]}>
        <Toggle value={isOn} onValueChange={setOn} accessibilityLabel="Yazıcı" />
        <Toggle value={!isOn} onValueChange={(value) => setOn(!value)} accessibilityLabel="Yazıcı" />
        <Toggle value disabled onValueChange={setOn} accessibilityLabel="Yazıcı" />
      </Sample>
      <Sample name="ChoiceChip" style={[ns.rowWrap, ns.gap2]}>
        {AREAS.map((name) => (
          <ChoiceChip key={name} text={name} isSelected={name === area} onPress={() => setArea(name)} />
        ))}
      </Sample>
      <Sample name="SegmentedControl" style={ns.gap3}>
        <SegmentedControl options={SPANS} value={span} onChange={setSpan} />
        <SegmentedControl options={MANY} value={span} onChange={setSpan} />
      </Sample>
      <Sample name="PickerField" style={ns.gap3}>
        <PickerField
          label="Alan"
          placeholder="Alan Seçin"
          options={OPTIONS}
          selectedId={area}
          onSelect={setArea}
        />
        <PickerField placeholder="Alan Seçin" options={[]} selectedId={area} hasError onSelect={setArea} />
      </Sample>
      <Sample name="RadioList, CheckList" style={ns.gap3}>
        <RadioList label="Alan" options={OPTIONS.slice(0, 3)} selectedId={area} onSelect={setArea} />
        <CheckList label="Alanlar" options={OPTIONS.slice(0, 3)} selectedIds={[area]} onToggle={setArea} />
      </Sample>
      <Sample name="ColorPickerGrid">
        <ColorPickerGridInner
          label="Masa Rengi"
          colorList={COLORS}
          selectedColor={color}
          onSelectColor={setColor}
        />
      </Sample>
    </View>
  );
}
