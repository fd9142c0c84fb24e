import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

export default function SupportFAB({ onPress }: { onPress: () => void }) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  return (
    <AppPressable
      label="Destek"
      onPress={onPress}
      style={[
        ns.center,
        styles.button,
        isTablet ? styles.tablet : styles.phone,
        theme.bgPrimary,
        theme.borderDefault,
      ]}
    >
      <Icon name="MessageCircle" size={isTablet ? 24 : 20} color={theme.textInverse.color} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    zIndex: 100,
    borderWidth: 1,
    borderRadius: radius.pill,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)',
  },
  tablet: { width: 56, height: 56, right: 24, bottom: 24 },
  phone: { width: 44, height: 44, right: 16, bottom: 16 },
});
