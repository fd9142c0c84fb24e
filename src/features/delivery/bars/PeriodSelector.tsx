import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import type { PackageOrderPeriod } from '../model/periods';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { BarButton } from './BarButton';

interface PeriodSelectorProps {
  onSelectPeriod: (period: PackageOrderPeriod) => void;
  onCalendarPress: () => void;
}

const PACKAGE_PERIOD_OPTIONS: { value: PackageOrderPeriod; text: string }[] = [
  { value: 'today', text: 'Bugün' },
  { value: 'yesterday', text: 'Dün' },
  { value: 'thisWeek', text: 'Bu Hafta' },
  { value: 'thisMonth', text: 'Bu Ay' },
];

export const PeriodSelector = memo(function PeriodSelector({
  onSelectPeriod,
  onCalendarPress,
}: PeriodSelectorProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const period = useOrderPackageStore((pkg) => pkg.pkgSelectedPeriod);
  return (
    <View style={[ns.row, ns.gap2, ns.px3, ns.py2, ns.borderB, theme.bgSurface, theme.borderDefault]}>
      <SegmentedControl
        label="Dönem"
        options={PACKAGE_PERIOD_OPTIONS}
        value={period}
        onChange={onSelectPeriod}
        style={[ns.flex1, isTablet && styles.tabletTrack]}
      />
      <BarButton
        icon="Calendar"
        label="Tarih Aralığı"
        look={period === 'custom' ? 'highlighted' : 'neutral'}
        onPress={onCalendarPress}
      />
    </View>
  );
});

const styles = StyleSheet.create({ tabletTrack: { maxWidth: 400 } });
