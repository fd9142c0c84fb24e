/*
 * Shows one headline figure as a small card with an icon. The value arrives as finished text, and
 * cards placed in a row share its width equally.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { colors } from '@/ui/theme/tokens';
import { FittedFigure } from '../page/FittedFigure';

interface PerformanceCardProps {
  title: string;
  value: string;
  icon: IconName;
  iconColor: string;
}

export function PerformanceCard({ title, value, icon, iconColor }: PerformanceCardProps) {
  // The background is the same for each card; only the icon's colour follows the figure. Callers
  // may spread a whole tint, of which just iconColor is used.
  const backgroundColor = useIsDark() ? 'rgba(238, 64, 60, 0.12)' : colors.primary[50];
  return (
    <Card style={[ns.flex1, ns.gap1, ns.p3]} testID="branch-headline">
      <View style={[ns.wh28, ns.center, ns.roundedLg, { backgroundColor }]}>
        <Icon name={icon} size={16} color={iconColor} />
      </View>
      <FittedFigure text={value} size={18} />
      <AppText variant="caption">{title}</AppText>
    </Card>
  );
}
