/*
 * Lists the entries of a chart as rows with a dot, a name and an amount. The texts arrive
 * formatted, and nothing is calculated or sorted here. Each row is one accessible element, so a
 * screen reader takes its texts together. The tooltip of the bar chart uses the same ChartDot.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { ns } from '../theme/atomicStyles';

/**
 * Name and colour together make the row's React key. Entries may share one of them, but not both.
 */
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
        <View style={styles.texts}>
          <AppText variant="detail" lines={1} style={styles.name}>
            {name}
          </AppText>
          <View style={styles.amount}>
            <AppText variant="detail" tone="default" weight="semibold">
              {value}
            </AppText>
            {note ? (
              <AppText size={11} tone="subtle" align="right" style={styles.note}>
                {note}
              </AppText>
            ) : null}
          </View>
        </View>
      </View>
    ))}
  </View>
);

export const ChartDot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

/**
 * Whether the amount wraps depends on the name's basis of 84 and not on the name's length. An
 * amount 100 wide needs 84 + 6 + 100 = 190 points to stay on the line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  // In a narrow column the amount moves to a second line, so that the name stays readable.
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 84 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 6, marginLeft: 'auto' },
  note: { minWidth: 32 },
});
