import { useEffect, useEffectEvent } from 'react';
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import { tableSignalrService } from '@/features/realtime/hubs/tableSignalrService';

interface TableHubOptions {
  selectedTableId?: string | null;
  onRegionsUpdate?: (regions: SalesRegion[]) => void;
  onSelectedTableUpdate?: (table: SalesTable | undefined) => void;
}

/** Receives the table hub's messages while mounted. The integration provider owns the connection. */
export function useNativeTableSignalr(options: TableHubOptions = {}): void {
  const { selectedTableId = null } = options;
  const onRegionsUpdate = useEffectEvent((regions: SalesRegion[]) => options.onRegionsUpdate?.(regions));
  const onSelectedTableUpdate = useEffectEvent((table?: SalesTable) =>
    options.onSelectedTableUpdate?.(table),
  );

  useEffect(() => {
    tableSignalrService.setCallbacks({ onRegionsUpdate, onSelectedTableUpdate });
    return () => tableSignalrService.clearCallbacks();
  }, []);
  useEffect(() => tableSignalrService.setSelectedTableId(selectedTableId), [selectedTableId]);
}
