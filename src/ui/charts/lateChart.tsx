import type { ComponentType } from 'react';
import { View } from 'react-native';
import { IconButton } from '../controls/IconButton';
import { lateComponent } from '../layout/lateComponent';
import { ns } from '../theme/atomicStyles';

/** Loads a drawing, and with it the chart library, on first use. The parent reserves its space. */
export const lateChart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lateComponent(load, { Loading: () => null, Failure: ChartFailure });

const ChartFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={ns.itemsCenter}>
    <IconButton icon="RefreshCw" label="Grafik yüklenemedi, tekrar dene" onPress={onRetry} />
  </View>
);
