/*
 * Shows a property group's name and, if its minimum is above 0, a red note: "* Zorunlu" when the
 * maximum is 1, otherwise the minimum, such as "* En Az 2".
 */
import { View } from 'react-native';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';

export function PropertyGroupTitle({ group }: { group: PropertyGroup }) {
  const { name, minQuantity, maxQuantity } = group;
  return (
    <View style={[ns.rowCenterWrap, ns.gap2]}>
      <AppText variant="label">{name}</AppText>
      {minQuantity && minQuantity > 0 ? (
        <AppText variant="caption" tone="danger" weight="semibold">
          {maxQuantity === 1 ? '* Zorunlu' : `* En Az ${minQuantity}`}
        </AppText>
      ) : null}
    </View>
  );
}
