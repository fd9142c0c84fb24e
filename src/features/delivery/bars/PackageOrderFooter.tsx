/*
 * Draws the bar under the order list: the listed dates, the business day if there is one, and a
 * coloured dot for each status in the legend. The dates come from the shared order store, while
 * the legend is built once from the status filter options. Tablets get larger text and dots, and
 * only they show the status names.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { getStripeColor } from '../list/orderDisplay';
import { OrderStatus, STATUS_FILTER_OPTIONS } from '../model/packageOrder';
import { useOrderPackageStore } from '../store/orderPackageStore';

/**
 * Paid is left out, so it has no dot. `color` is computed once with the dark flag off; the dots
 * below call `getStripeColor` again because the scheme can change while the app runs.
 */
export const PACKAGE_STATUS_LEGEND = STATUS_FILTER_OPTIONS.filter(
  ({ value }) => value !== OrderStatus.IsPaid,
).map((status) => ({ ...status, color: getStripeColor(status.value, false) }));

/** The listed days, the business day and the meaning of the stripe colours. */
export const PackageOrderFooter = memo(function PackageOrderFooter() {
  const theme = useThemeTokens();
  const isDark = useIsDark();
  const tones = useTones();
  const { isTablet } = useDeviceType();
  // Each selector returns one field, so other store changes do not render the footer again. Equal
  // start and finish dates are printed once instead of as a range.
  const start = useOrderPackageStore((pkg) => pkg.pkgStartDate);
  const finish = useOrderPackageStore((pkg) => pkg.pkgFinishDate);
  const businessDate = useOrderPackageStore((pkg) => pkg.pkgBusinessDate);
  // The fixed radius of 4 is at least half of either size, so the dot is round at 8 and at 6.
  const dotSize = isTablet ? 8 : 6;
  return (
    <View style={[ns.rowCenter, ns.gap1h, ns.px3, ns.py2, ns.borderT, theme.bgSurface, theme.borderDefault]}>
      <Icon name="Calendar" size={14} color={tones.subtle} />
      <AppText size={isTablet ? 12 : 11} weight="semibold" tone="secondary">
        {start === finish ? start : `${start} / ${finish}`}
      </AppText>
      {businessDate ? (
        <AppText size={isTablet ? 11 : 10} tone="subtle" lines={1} style={styles.shrinks}>
          {`(İş Günü: ${businessDate})`}
        </AppText>
      ) : null}
      <View style={[ns.grow, ns.rowCenter, ns.justifyEnd, isTablet ? ns.gap3 : ns.gap1]}>
        {PACKAGE_STATUS_LEGEND.map(({ label, value }) => (
          <View key={label} style={[ns.rowCenter, ns.gap1]}>
            <View
              style={{
                width: dotSize,
                height: dotSize,
                borderRadius: 4,
                backgroundColor: getStripeColor(value, isDark),
              }}
            />
            {isTablet ? (
              <AppText size={11} tone="secondary">
                {label}
              </AppText>
            ) : null}
          </View>
        ))}
      </View>
    </View>
  );
});

/**
 * Lets a long business day give way to the legend in a narrow row.
 */
const styles = StyleSheet.create({ shrinks: { flexShrink: 1 } });
