/*
 * Lets the user pick the period of the listed orders, from fixed segments or through a calendar
 * button. The choice is shown from the order store and reported through callbacks, so the
 * highlight moves only once the store has the new period.
 */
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

/**
 * 'custom' has no segment. While it is selected no option matches, and the calendar button is
 * highlighted instead.
 */
export const PACKAGE_PERIOD_OPTIONS: { key: PackageOrderPeriod; label: string }[] = [
  { key: 'today', label: 'Bugün' },
  { key: 'yesterday', label: 'Dün' },
  { key: 'thisWeek', label: 'Bu Hafta' },
  { key: 'thisMonth', label: 'Bu Ay' },
];
/**
 * Built once, outside the component, so the control gets the same array at each render.
 */
const SEGMENTS = PACKAGE_PERIOD_OPTIONS.map(({ key, label }) => ({ value: key, text: label }));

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
        options={SEGMENTS}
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

/**
 * Stops the segments from stretching across a wide screen, although `flex1` lets them grow.
 */
const styles = StyleSheet.create({ tabletTrack: { maxWidth: 400 } });
