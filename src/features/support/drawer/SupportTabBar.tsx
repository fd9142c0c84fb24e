/*
 * Draws the two-way switch between current and past support tickets. It keeps no state: the parent
 * passes the selected tab and both counts, and a press only reports the tab through the callback.
 * The selected tab is filled with the primary colour, so its icon, label and badge change to tones
 * that stand out on it.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { SupportTab } from './supportDrawerStore';

interface SupportTabBarProps {
  activeTab: SupportTab;
  onTabChange: (tab: SupportTab) => void;
  activeCount: number;
  completedCount: number;
  isTablet: boolean;
}

/**
 * The two counts are gathered in the rest object, as they are needed only in the table of tabs.
 */
export function SupportTabBar({ activeTab, onTabChange, isTablet, ...counts }: SupportTabBarProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // The constant assertion keeps the tab names as literals, so they fit the callback's parameter
  // without a cast.
  const tabs = [
    { tab: 'active', icon: 'Zap', label: 'Aktif Kayıtlar', count: counts.activeCount },
    { tab: 'completed', icon: 'History', label: 'Geçmiş Kayıtlar', count: counts.completedCount },
  ] as const;
  // A minimum, not a fixed size: a count of several digits widens the badge beyond its 20 or 18
  // points. A count of zero shows no badge, and the explicit comparison matters there, since a
  // bare 0 would be rendered outside a text element.
  const badgeSize = isTablet ? 20 : 18;
  return (
    <View role="tablist" style={[styles.bar, theme.bgScreen, theme.borderDefault]}>
      {tabs.map(({ tab, icon, label, count }) => {
        const isSelected = tab === activeTab;
        // Used twice: as the key of the icon's colour and as the label's tone, which keeps them
        // alike.
        const tone = isSelected ? 'inverse' : 'secondary';
        return (
          <AppPressable
            key={tab}
            role="tab"
            isSelected={isSelected}
            onPress={() => onTabChange(tab)}
            style={[styles.tab, isSelected && primaryFill]}
          >
            <Icon name={icon} size={isTablet ? 14 : 12} color={tones[tone]} />
            <AppText size={isTablet ? 13 : 12} weight="semibold" tone={tone} style={styles.label}>
              {label}
            </AppText>
            {count > 0 && (
              <View
                style={[
                  ns.center,
                  ns.px1,
                  ns.roundedFull,
                  { minWidth: badgeSize, minHeight: badgeSize },
                  isSelected ? styles.selectedBadge : theme.bgSurfaceTertiary,
                ]}
              >
                <AppText size={11} weight="bold" tone={isSelected ? 'inverse' : 'default'}>
                  {count}
                </AppText>
              </View>
            )}
          </AppPressable>
        );
      })}
    </View>
  );
}

/**
 * Both tabs share the width equally. The label may shrink, so on a narrow screen the text gives
 * way and not the badge beside it.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', margin: 16, padding: 3, borderWidth: 1, borderRadius: radius.card },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    borderRadius: radius.control,
  },
  label: { flexShrink: 1 },
  selectedBadge: { backgroundColor: 'rgba(255,255,255,0.25)' },
});
