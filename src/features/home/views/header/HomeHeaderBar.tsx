import { StyleSheet, View } from 'react-native';
import { loginToShop } from '@/features/home/links/shopLogin';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useDeviceType } from '@/ui/useDeviceType';
import type { HomeViewProps } from '../homeViewProps';
import { Chip, CircleButton, CircleIndicator, useHeaderSizes } from './headerControls';

type Values = 'branchName' | 'isOnline' | 'notificationCount' | 'theme' | 'iletmenEnabled';
type Actions =
  | 'onBranchSelect'
  | 'onNotificationPress'
  | 'onThemeToggle'
  | 'onLogout'
  | 'onIletmenLogin'
  | 'onSettingsPress'
  | 'onRefresh';

interface HomeHeaderBarProps extends Partial<Pick<HomeViewProps, Values | Actions>> {
  shouldShowEndOfDayWarning?: boolean;
}

const RED = colors.primary[500];

export default function HomeHeaderBar({
  isOnline = true,
  notificationCount = 0,
  ...bar
}: HomeHeaderBarProps) {
  const tones = useTones();
  const sizes = useHeaderSizes();
  const isDark = bar.theme === 'dark';
  return (
    <View style={[styles.row, sizes.row]}>
      <Chip onPress={bar.onBranchSelect} style={sizes.branchChip}>
        <Icon name="Building2" size={sizes.icon} color={RED} />
        <AppText weight="medium" size={sizes.text} lines={1} style={styles.branchName}>
          {bar.branchName || 'Şube Seç'}
        </AppText>
        <Icon name="ChevronDown" size={sizes.smallIcon} color={tones.secondary} />
      </Chip>
      <View style={[styles.buttons, { gap: sizes.row.gap }]}>
        <LinkButton icon="Store" text="Alışveriş" onPress={loginToShop} />
        {bar.iletmenEnabled && (
          <LinkButton isTinted icon="ExternalLink" text="İletmen" onPress={bar.onIletmenLogin} />
        )}
        <CircleButton
          icon="Bell"
          label="Bildirimler"
          onPress={bar.onNotificationPress}
          needsAttention={notificationCount > 0 || bar.shouldShowEndOfDayWarning}
        />
        <CircleButton
          icon={isDark ? 'Sun' : 'Moon'}
          label={isDark ? 'Açık temaya geç' : 'Koyu temaya geç'}
          onPress={bar.onThemeToggle}
        />
        {isOnline ? (
          <CircleIndicator icon="Wifi" label="Çevrimiçi" color={colors.success[500]} />
        ) : (
          <CircleIndicator icon="WifiOff" label="Çevrimdışı" color={RED} />
        )}
        <CircleButton icon="RefreshCw" label="Yenile" onPress={bar.onRefresh} />
        {bar.onSettingsPress && (
          <CircleButton icon="Settings" label="Ayarlar" onPress={bar.onSettingsPress} />
        )}
        <CircleButton icon="LogOut" label="Çıkış Yap" color={RED} onPress={bar.onLogout} />
      </View>
    </View>
  );
}

interface LinkButtonProps {
  icon: IconName;
  text: string;
  isTinted?: boolean;
  onPress?: () => void;
}

function LinkButton({ icon, text, isTinted, onPress }: LinkButtonProps) {
  const sizes = useHeaderSizes();
  const { screenWidth } = useDeviceType();
  if (screenWidth < sizes.linkTextsFrom)
    return <CircleButton icon={icon} label={text} color={RED} onPress={onPress} />;
  return (
    <Chip label={text} isTinted={isTinted} onPress={onPress}>
      <Icon name={icon} size={sizes.icon} color={RED} />
      <AppText tone={isTinted ? 'accent' : 'default'} weight="medium" size={sizes.text}>
        {text}
      </AppText>
    </Chip>
  );
}

const styles = StyleSheet.create({
  // Buttons that do not fit beside the branch wrap below it.
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', paddingVertical: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, alignItems: 'center' },
  branchName: { flexShrink: 1 },
});
