import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SalesRegion } from '@/data/tables/tableTypes';
import { Tab, TabStrip } from '@/features/tables/components/TabStrip';
import { useTableStore } from '@/features/tables/tableStore';
import { ns } from '@/ui/theme/themeIndex';
import { ListHeader } from '../shared/ListHeader';

export function RegionTabs({ regions, selectedId }: { regions: readonly SalesRegion[]; selectedId: string }) {
  return (
    <>
      <ListHeader icon="MapPin" title="Alanlar" count={regions.length} />
      {regions.length > 0 ? (
        <View style={ns.row}>
          <TabStrip label="Alanlar">
            {regions.map((region) => (
              <Tab
                key={region.id}
                label={region.name}
                isActive={region.id === selectedId}
                onPress={() => select(region)}
                textSize={14}
                style={styles.tab}
              />
            ))}
          </TabStrip>
        </View>
      ) : null}
    </>
  );
}

/**
 * The id of the selected area, or "". A selection that is not listed (deleted, switched off or from another
 * branch) gives way to the first area, so that no table is added to a hidden area.
 */
export function useSelectedRegionId(regions: readonly SalesRegion[], isLoading: boolean): string {
  const selected = useTableStore((state) => state.tblSSelectedRegion);
  const region = regions.find(({ id }) => id === selected?.id) ?? regions[0] ?? null;
  useLayoutEffect(() => {
    if (!isLoading && region !== selected) select(region);
  }, [region, selected, isLoading]);
  return region?.id ?? '';
}

const select = (region: SalesRegion | null) => useTableStore.getState().tblSSetSelectedRegion(region);

const styles = StyleSheet.create({ tab: { minHeight: 44, minWidth: 64 } });
