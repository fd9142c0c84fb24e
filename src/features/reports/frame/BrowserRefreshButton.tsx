import { Platform } from 'react-native';
import { IconButton } from '@/ui/controls/IconButton';
import type { ReportFrameProps } from './frameProps';

/** Replaces pull-to-refresh, which the browser does not have. */
export const BrowserRefreshButton = ({
  isRefreshing,
  onRefresh,
}: Pick<ReportFrameProps, 'isRefreshing' | 'onRefresh'>) =>
  Platform.OS === 'web' ? (
    <IconButton icon="RefreshCw" label="Yenile" size={20} disabled={isRefreshing} onPress={onRefresh} />
  ) : null;
