/*
 * Draws a hint as a rounded row with an icon beside its text. `isMuted` switches the background
 * and the icon colour together, while the text keeps its default tone either way.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface InfoBannerProps {
  text: string;
  /**
   * Falls back to `Info` only when undefined. The icon's colour follows `isMuted`, so it cannot be
   * chosen here.
   */
  icon?: IconName;
  /** Grey instead of blue. */
  isMuted?: boolean;
}

/** A hint in a page or a form. */
export function InfoBanner({ text, icon = 'Info', isMuted = false }: InfoBannerProps) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.banner, isMuted ? theme.bgSurfaceSecondary : theme.bgInfo50]}>
      <Icon name={icon} size={18} color={(isMuted ? theme.textSubtle : theme.textInfo).color} />
      <AppText variant="detail" tone="default" style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius: radius.control },
});
