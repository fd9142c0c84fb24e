/*
 * Renders one card with a switch for an automatic operation and, while it is on, its time and time
 * zone. The card holds no state: the caller supplies the values and receives each edit through a
 * callback. Turning the switch off only hides the fields, so the time and zone held by the caller
 * are still there when it is turned on again.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { TimeField } from '@/ui/controls/fields/TimeField';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';

interface OperationCardProps {
  title: string;
  iconName: IconName;
  iconColor: string;
  isActive: boolean;
  onToggle: (isActive: boolean) => void;
  timeLabel: string;
  /**
   * Empty when no time is set. Clearing the field reports an empty string too, never null.
   */
  timeValue: string;
  isTimeWrong: boolean;
  onTimeChange: (text: string) => void;
  /**
   * Matches a `value` in `timeZones`, not a label.
   */
  timeZoneId: string;
  timeZones: readonly { label: string; value: string }[];
  onTimezoneSelect: (timeZoneId: string) => void;
}

/** The automatic start or end of the business day. */
export function OperationCardInner({ title, isActive, timeZoneId, timeZones, ...card }: OperationCardProps) {
  // Falls back to the raw id when the zone is not in the list, for example while the list is still
  // empty.
  const zoneName = timeZones.find(({ value }) => value === timeZoneId)?.label ?? timeZoneId;
  return (
    <Card style={[ns.gap3, ns.p3]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name={card.iconName} size={20} color={card.iconColor} />
        <AppText weight="semibold" style={ns.flex1}>
          {title}
        </AppText>
        <Toggle accessibilityLabel={title} value={isActive} onValueChange={card.onToggle} />
      </View>
      {isActive ? (
        <>
          <TimeField
            label={card.timeLabel}
            placeholder="HH:MM"
            time={card.timeValue}
            error={card.isTimeWrong}
            onChangeTime={(time) => card.onTimeChange(time ?? '')}
            style={null}
          />
          <RadioList
            label="Zaman Dilimi"
            options={timeZones.map(({ label, value }) => ({ id: value, name: label }))}
            selectedId={timeZoneId}
            onSelect={card.onTimezoneSelect}
          />
          <AppText variant="detail">{`Seçili: ${zoneName}`}</AppText>
        </>
      ) : null}
    </Card>
  );
}
