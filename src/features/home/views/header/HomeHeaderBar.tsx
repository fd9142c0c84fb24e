import { ScrollView, StyleSheet } from 'react-native';
import { loginToShop } from '@/features/home/links/shopLogin';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { colors } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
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
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={[styles.row, sizes.row]}
    >
      <Chip onPress={bar.onBranchSelect} style={[styles.branch, sizes.branchChip]}>
        <Icon name="Building2" size={sizes.icon} color={RED} />
        <AppText weight="medium" size={sizes.text} lines={1} style={styles.branchName}>
          {bar.branchName || 'Şube Seç'}
        </AppText>
        <Icon name="ChevronDown" size={sizes.smallIcon} color={tones.secondary} />
      </Chip>
      <Chip label="Alışveriş" onPress={loginToShop}>
        <Icon name="Store" size={sizes.icon} color={RED} />
        <AppText weight="medium" size={sizes.text}>
          Alışveriş
        </AppText>
      </Chip>
      {bar.iletmenEnabled && (
        <Chip isTinted onPress={bar.onIletmenLogin}>
          <Icon name="ExternalLink" size={sizes.smallIcon} color={RED} />
          <AppText tone="accent" weight="medium" size={sizes.text - 1}>
            İletmen
          </AppText>
        </Chip>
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
      {bar.onSettingsPress && <CircleButton icon="Settings" label="Ayarlar" onPress={bar.onSettingsPress} />}
      <CircleButton icon="LogOut" label="Çıkış Yap" color={RED} onPress={bar.onLogout} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0 },
  row: { flexGrow: 1, alignItems: 'center', paddingVertical: 12 },
  branch: { marginRight: 'auto' },
  branchName: { flexGrow: 1, flexShrink: 1 },
});
