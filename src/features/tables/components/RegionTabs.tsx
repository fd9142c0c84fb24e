/*
 * Draws a scrolling row of region tabs, led by a tab for all tables once there is more than one
 * region, and on tablets a button for the open tickets beside it. The bar takes only the region
 * ids from the store, and each tab then looks up its own name and active state by id. Taps go to
 * the parent's callbacks, and nothing here writes to the store.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import type { TableRegion } from '../tablePlanTypes';
import { useTableStore } from '../tableStore';
import { Tab, TabStrip } from './TabStrip';

interface RegionTabsProps {
  onRegionSelect: (region: TableRegion) => void;
  onSelectAllTables: () => void;
  onOpenTickets: () => void;
}

/** Selects only ids and names, so a change of a table does not re-render the tabs. */
export const RegionTabs = memo(function RegionTabs({
  onRegionSelect,
  onSelectAllTables,
  onOpenTickets,
}: RegionTabsProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // The map builds a new array on every store change. useShallow compares it item by item and
  // hands back the old one while the ids and their order are the same, so other changes do not
  // redraw the bar.
  const regionIds = useTableStore(useShallow((state) => state.tblRegions.map(({ id }) => id)));
  const isAllSelected = useTableStore((state) => state.tblIsAllTablesSelected);
  return (
    <View style={[styles.bar, isTablet ? styles.tabletBar : styles.phoneBar]}>
      <TabStrip label="Bölgeler">
        {regionIds.length > 1 && (
          <TabButton label="Tümü" isActive={isAllSelected} onPress={onSelectAllTables} isTablet={isTablet} />
        )}
        {regionIds.map((id) => (
          <RegionTab key={id} regionId={id} onSelect={onRegionSelect} isTablet={isTablet} />
        ))}
      </TabStrip>
      {isTablet && (
        <AppPressable
          onPress={onOpenTickets}
          style={[styles.openTickets, theme.bgSurfaceSecondary, theme.borderDefault]}
        >
          <Icon name="FileText" size={15} color={theme.textPrimary.color} />
          <AppText size={13} weight="medium">
            Açık Adisyonlar
          </AppText>
        </AppPressable>
      )}
    </View>
  );
});

interface RegionTabProps {
  regionId: string;
  onSelect: (region: TableRegion) => void;
  isTablet: boolean;
}

function RegionTab({ regionId, onSelect, isTablet }: RegionTabProps) {
  // The empty name covers a region that has left the store while its tab is still mounted.
  const name = useTableStore((state) => state.tblRegions.find(({ id }) => id === regionId)?.name ?? '');
  // While all tables are shown no region tab is active, even if a region is still selected. The
  // result is a plain boolean, so going from region A to region B changes it for those two tabs
  // only.
  const isActive = useTableStore(
    (state) => state.tblSelectedRegion?.id === regionId && !state.tblIsAllTablesSelected,
  );
  // Looks the region up at the tap, so the parent gets the current record with its tables and the
  // tab needs no subscription to them. A region that is gone by then is ignored.
  const select = useCallback(() => {
    const region = useTableStore.getState().tblRegions.find(({ id }) => id === regionId);
    if (region) onSelect(region);
  }, [regionId, onSelect]);
  return <TabButton label={name} isActive={isActive} onPress={select} isTablet={isTablet} />;
}

interface TabButtonProps {
  label: string;
  isActive: boolean;
  onPress: () => void;
  isTablet: boolean;
}

const TabButton = memo(function TabButtonInner({ isTablet, ...tab }: TabButtonProps) {
  return <Tab {...tab} textSize={isTablet ? 13 : 12} style={isTablet ? styles.tabletTab : styles.phoneTab} />;
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tabletBar: { paddingHorizontal: 16, paddingTop: 12 },
  phoneBar: { paddingHorizontal: 12, paddingTop: 8 },
  tabletTab: { minWidth: 110, minHeight: 44 },
  phoneTab: { minWidth: 80, minHeight: 38 },
  openTickets: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
