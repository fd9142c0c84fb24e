import { useEffect, useEffectEvent } from 'react';
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import { tableSignalrService } from '@/features/realtime/hubs/tableSignalrService';

interface TableHubOptions {
  selectedTableId?: string | null;
  onRegionsUpdate?: (regions: SalesRegion[]) => void;
  onSelectedTableUpdate?: (table: SalesTable | undefined) => void;
  /** Called when the connection is up. Messages sent while it was down are lost. */
  onConnected?: () => void;
}

/** Receives the table hub's messages while mounted. The integration provider owns the connection. */
export function useNativeTableSignalr(options: TableHubOptions = {}): void {
  const { selectedTableId = null } = options;
  const onRegionsUpdate = useEffectEvent((regions: SalesRegion[]) => options.onRegionsUpdate?.(regions));
  const onSelectedTableUpdate = useEffectEvent((table?: SalesTable) =>
    options.onSelectedTableUpdate?.(table),
  );
  const onConnectionStatus = useEffectEvent((connected: boolean) => {
    if (connected) options.onConnected?.();
  });

  useEffect(() => {
    tableSignalrService.setCallbacks({ onRegionsUpdate, onSelectedTableUpdate, onConnectionStatus });
    return () => tableSignalrService.clearCallbacks();
  }, []);
  useEffect(() => tableSignalrService.setSelectedTableId(selectedTableId), [selectedTableId]);
}
