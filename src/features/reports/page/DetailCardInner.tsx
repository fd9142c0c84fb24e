/*
 * Draws one tile of a report: a coloured square with the icon, and beside it the title above the
 * value. Colours the caller leaves out come from `TINTS.primary`, each on its own.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { TINTS } from './tints';

export interface Figure {
  title: string;
  value: string | number;
  icon: IconName;
  iconColor?: string;
  iconBgColor?: string;
  /**
   * Give it together with `iconBgColor`: if it is missing, dark mode shows the primary tint, not
   * the light colour given.
   */
  iconBgColorDark?: string;
}

/** One key figure with its icon. The value is shown as given. */
export const DetailCardInner = memo(
  ({
    title,
    value,
    icon,
    iconColor = TINTS.primary.iconColor,
    iconBgColor = TINTS.primary.iconBgColor,
    iconBgColorDark = TINTS.primary.iconBgColorDark,
  }: Figure) => {
    // The scheme changes only the square here; the icon gets the same colour in both.
    const backgroundColor = useIsDark() ? iconBgColorDark : iconBgColor;
    return (
      <Card style={[ns.rowCenter, ns.gap2h, ns.p2h]} testID="report-figure">
        <View style={[ns.wh40, ns.center, ns.rounded10, { backgroundColor }]}>
          <Icon name={icon} size={20} color={iconColor} />
        </View>
        <View style={[ns.flex1, ns.gap0h]}>
          <AppText variant="caption">{title}</AppText>
          <AppText weight="bold">{value}</AppText>
        </View>
      </Card>
    );
  },
);
DetailCardInner.displayName = 'DetailCardInner';
