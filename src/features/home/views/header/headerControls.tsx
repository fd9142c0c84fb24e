import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { Pulse } from './Pulse';

const TABLET = {
  control: 38,
  icon: 16,
  smallIcon: 14,
  text: 13,
  mark: 8,
  branchChip: { maxWidth: 260 },
  badge: { width: 14, height: 14, top: -2, right: -2 },
  row: { gap: 8, paddingHorizontal: 16 },
  /** The window width from which the links show their texts. */
  linkTextsFrom: 1024,
};
const PHONE: typeof TABLET = {
  control: 34,
  icon: 14,
  smallIcon: 12,
  text: 12,
  mark: 7,
  branchChip: { maxWidth: 160 },
  badge: { width: 12, height: 12, top: -1, right: -1 },
  row: { gap: 6, paddingHorizontal: 12 },
  linkTextsFrom: 500,
};

const HIT_SLOP = { top: 6, bottom: 6, left: 3, right: 3 };

export const useHeaderSizes = () => (useDeviceType().isTablet ? TABLET : PHONE);

interface ChipProps {
  label?: string;
  onPress?: () => void;
  isTinted?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function Chip({ label, onPress, isTinted, style, children }: ChipProps) {
  const theme = useThemeTokens();
  const { control } = useHeaderSizes();
  const colors = isTinted ? [theme.bgPrimary50, theme.borderAccent] : [theme.bgSurface, theme.borderDefault];
  return (
    <AppPressable
      label={label}
      onPress={() => onPress?.()}
      hitSlop={HIT_SLOP}
      style={[styles.outline, styles.chip, { minHeight: control }, colors, style]}
    >
      {children}
    </AppPressable>
  );
}

interface CircleProps {
  icon: IconName;
  label: string;
  color?: string;
}

interface CircleButtonProps extends CircleProps {
  onPress?: () => void;
  needsAttention?: boolean;
}

export function CircleButton({ icon, label, color, onPress, needsAttention }: CircleButtonProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const sizes = useHeaderSizes();
  const circle = useCircleStyle();
  const iconColor = needsAttention ? theme.textAccentSecondary.color : (color ?? tones.secondary);
  return (
    <AppPressable
      label={label}
      onPress={() => onPress?.()}
      hitSlop={HIT_SLOP}
      style={[circle, needsAttention && [theme.bgPrimary50, theme.borderAccent]]}
    >
      <Icon name={icon} size={sizes.icon} color={iconColor} />
      {needsAttention && (
        <Pulse
          style={[
            ns.center,
            styles.badge,
            sizes.badge,
            primaryFill,
            { borderColor: theme.bgBase.backgroundColor },
          ]}
        >
          <AppText tone="inverse" weight="bold" size={sizes.mark} allowFontScaling={false}>
            !
          </AppText>
        </Pulse>
      )}
    </AppPressable>
  );
}

export const CircleIndicator = ({ icon, label, color }: CircleProps) => (
  <View accessible role="img" aria-label={label} style={useCircleStyle()}>
    <Icon name={icon} size={useHeaderSizes().icon} color={color} />
  </View>
);

function useCircleStyle() {
  const theme = useThemeTokens();
  const { control } = useHeaderSizes();
  return [
    ns.center,
    styles.outline,
    { width: control, height: control },
    theme.bgSurfaceSecondary,
    theme.borderDefault,
  ];
}

const styles = StyleSheet.create({
  outline: { borderWidth: 1, borderRadius: radius.pill },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12 },
  badge: { position: 'absolute', borderWidth: 1.5, borderRadius: radius.pill },
});
