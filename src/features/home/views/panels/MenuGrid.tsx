import { type ComponentType, memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ArtProps } from '@/features/home/art/artProps';
import SvgCaseIcon from '@/features/home/art/SvgCaseIcon';
import SvgEndofdayIcon from '@/features/home/art/SvgEndofdayIcon';
import SvgReportIcon from '@/features/home/art/SvgReportIcon';
import SvgTray from '@/features/home/art/SvgTray';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { CARD_GAP, getCardMinHeight } from '../homeLayout';
import type { HomeViewProps } from '../homeViewProps';

type Variant = 'tablet' | 'mobile';

export function MenuGrid({ home, variant }: { home: HomeViewProps; variant: Variant }) {
  const { width } = useWindowDimensions();
  const isTablet = variant === 'tablet';
  const styles = STYLES[variant];
  const card = { variant, cardMinHeight: isTablet ? undefined : getCardMinHeight(width, false) };
  return (
    <View style={styles.grid}>
      <View style={styles.row}>
        <MenuButton
          {...card}
          Art={SvgTray}
          label={isTablet ? 'Satışlar' : 'Satış'}
          onPress={home.onSales}
          disabled={!home.canAccessSales || home.createStatus || home.isEmptyMenu}
        />
        <MenuButton
          {...card}
          Art={SvgCaseIcon}
          label="Kasa"
          onPress={home.onCase}
          disabled={!home.canAccessCase || home.createStatus}
        />
      </View>
      <View style={styles.row}>
        <MenuButton
          {...card}
          Art={SvgReportIcon}
          label="Raporlar"
          onPress={home.onReports}
          disabled={!home.canAccessReports || home.createStatus}
        />
        <MenuButton
          {...card}
          Art={SvgEndofdayIcon}
          label={isTablet ? 'Gün Başı / Sonu' : 'Gün Başı /\nSonu'}
          onPress={home.onEndOfDay}
          disabled={!home.canAccessEndOfDay}
          showBadge={home.showEndOfDayWarning}
        />
      </View>
    </View>
  );
}

interface MenuButtonProps {
  variant: Variant;
  Art: ComponentType<ArtProps>;
  label: string;
  onPress: () => void;
  disabled: boolean;
  showBadge?: boolean;
  cardMinHeight?: number;
}

const MenuButton = memo(function MenuButtonInner(button: MenuButtonProps) {
  const { variant, Art, label, onPress, disabled, showBadge, cardMinHeight } = button;
  const theme = useThemeTokens();
  const styles = STYLES[variant];
  const artSize = variant === 'tablet' ? 70 : 60;
  return (
    <Card
      onPress={onPress}
      disabled={disabled}
      dimsWhenDisabled={false}
      style={[ns.flex1Center, styles.card, { minHeight: cardMinHeight }, disabled && styles.disabled]}
    >
      <View style={disabled && ns.opacity60}>
        <Art width={artSize} height={artSize} />
      </View>
      <AppText align="center" style={[styles.label, disabled ? theme.textMuted : theme.textHeading]}>
        {label}
      </AppText>
      {showBadge && (
        <View style={[ns.center, styles.badge, theme.bgPrimary]}>
          <Icon name="AlertTriangle" size={12} color={theme.textInverse.color} />
        </View>
      )}
    </Card>
  );
});

const BADGE = { position: 'absolute', width: 22, height: 22, borderRadius: 11 } as const;

const STYLES = {
  tablet: StyleSheet.create({
    grid: { flex: 1, gap: 20, paddingTop: 8, paddingHorizontal: 16, paddingBottom: 32 },
    row: { flex: 1, flexDirection: 'row', gap: 20 },
    card: { gap: 16, borderRadius: 28 },
    disabled: { opacity: 0.5 },
    label: { fontSize: 20, fontWeight: '300' },
    badge: { ...BADGE, top: 12, right: 12 },
  }),
  mobile: StyleSheet.create({
    grid: { gap: CARD_GAP },
    row: { flexDirection: 'row', gap: CARD_GAP },
    card: { gap: 8, padding: 12, borderRadius: 20 },
    disabled: { opacity: 0.45 },
    label: { fontSize: 14, fontWeight: '500' },
    badge: { ...BADGE, top: 10, right: 10 },
  }),
};
