import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { HomeViewProps } from '../homeViewProps';

export const UpdateRow = ({ showNewVersion, displayVersion, onVersionNotesPress }: HomeViewProps) =>
  showNewVersion && (
    <NoticeRow
      icon="Bell"
      title="Yeni Güncelleme Mevcut"
      detail={`${displayVersion} · Detayları görüntüle`}
      onPress={onVersionNotesPress}
    />
  );

export const YearlySummaryRow = ({ shouldShowYearlySummaryButton, onYearlySummaryPress }: HomeViewProps) =>
  shouldShowYearlySummaryButton && (
    <NoticeRow
      icon="Trophy"
      title="2025 Yılı Özeti"
      detail="Lezzet dolu bir yıla bakış"
      onPress={onYearlySummaryPress}
    />
  );

interface NoticeRowProps {
  icon: IconName;
  title: string;
  detail: string;
  onPress: () => void;
}

export function NoticeRow({ icon, title, detail, onPress }: NoticeRowProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <Card onPress={onPress} style={[ns.rowCenter, ns.gap3, ns.p3]}>
      <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgPrimary50]}>
        <Icon name={icon} size={20} color={tones.accent} />
      </View>
      <View style={ns.flex1}>
        <AppText weight="semibold">{title}</AppText>
        <AppText variant="detail">{detail}</AppText>
      </View>
      <Icon name="ChevronRight" size={20} color={tones.subtle} />
    </Card>
  );
}
