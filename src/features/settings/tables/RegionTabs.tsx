import { useLayoutEffect, useRef } from 'react';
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
 * The id of the selected area, or "". Without a selection the first area is selected. One left from an earlier
 * visit counts only if it is among the areas that the page opens with.
 */
export function useSelectedRegionId(
  regions: readonly SalesRegion[],
  { isLoading, isFetching }: { isLoading: boolean; isFetching: boolean },
): string {
  const selectedId = useTableStore((state) => state.tblSSelectedRegion?.id);
  const isOpening = useRef(true);
  useLayoutEffect(() => {
    if (isLoading) return;
    const isGone = isOpening.current && !regions.some(({ id }) => id === selectedId);
    if (isGone || !selectedId) select(regions[0] ?? null);
    if (!isFetching) isOpening.current = false;
  }, [regions, selectedId, isLoading, isFetching]);
  return selectedId ?? '';
}

const select = (region: SalesRegion | null) => useTableStore.getState().tblSSetSelectedRegion(region);

const styles = StyleSheet.create({ tab: { minHeight: 44, minWidth: 64 } });
