import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { ns } from '../theme/atomicStyles';

export interface LegendEntry {
  name: string;
  color: string;
  /** The formatted amount. */
  value: string;
  /** A muted text after the value, such as its share. */
  note?: string;
}

export const ChartLegend = ({ entries }: { entries: LegendEntry[] }) => (
  <View role="list" style={ns.gap2}>
    {entries.map(({ name, color, value, note }) => (
      <View key={`${name}:${color}`} accessible role="listitem" style={styles.row}>
        <ChartDot color={color} />
        <AppText variant="detail" lines={1} style={ns.flex1}>
          {name}
        </AppText>
        <AppText variant="detail" tone="default" weight="semibold">
          {value}
        </AppText>
        {note ? (
          <AppText size={11} tone="subtle" align="right" style={styles.note}>
            {note}
          </AppText>
        ) : null}
      </View>
    ))}
  </View>
);

export const ChartDot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  note: { minWidth: 32 },
});
