/*
 * Draws one log entry as a card: a coloured level mark, the category, the time and a copy button
 * on top, then the message and a short preview of the data. The colours come from the entry's
 * level and the current scheme, the texts from the shared log formats. The card holds no state of
 * its own and hands the whole entry back through `onCopy`.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LogEntry } from '@/core/log/logService';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatData, formatTimestamp, hasData } from './logFormats';
import { styleOfLevel } from './logLevels';

interface LogEntryCardProps {
  entry: LogEntry;
  onCopy: (entry: LogEntry) => void;
}

/**
 * `memo` helps only while `onCopy` keeps its identity; a new function on each render of the list
 * would redraw every visible card.
 */
export const LogEntryCardInner = memo(function LogEntryCard({ entry, onCopy }: LogEntryCardProps) {
  const theme = useThemeTokens();
  const scheme = useIsDark() ? 'dark' : 'light';
  // A level without a style of its own gets the grey fallback, so `icon` and the colours are set
  // for any string.
  const { icon, color, background } = styleOfLevel(entry.level);
  const time = useMemo(() => formatTimestamp(entry.timestamp), [entry.timestamp]);
  // The data box depends on `hasData`, not on truthiness, so a logged `0` or `false` is still
  // shown. The preview stops at three lines, while copying takes the data in full.
  return (
    <Card isPadded={false} testID="log-entry" style={styles.card}>
      <View style={ns.rowCenter}>
        <View style={styles.facts}>
          <View style={styles.source}>
            <View style={[styles.level, { backgroundColor: background[scheme] }]}>
              <Icon name={icon} size={14} color={color[scheme]} />
            </View>
            <AppText variant="caption" weight="bold" color={color[scheme]}>
              {entry.level.toUpperCase()}
            </AppText>
            <Badge tone="accent" text={entry.category} style={styles.category} />
          </View>
          <AppText variant="caption" lines={1}>
            {time}
          </AppText>
        </View>
        <IconButton icon="Copy" size={16} label="Kopyala" onPress={() => onCopy(entry)} style={styles.copy} />
      </View>
      <AppText>{entry.message}</AppText>
      {hasData(entry.data) ? (
        <View style={[styles.data, theme.bgScreen]}>
          <AppText variant="caption" lines={3} style={styles.code}>
            {formatData(entry.data)}
          </AppText>
        </View>
      ) : null}
    </Card>
  );
});

/**
 * The negative margins of `copy` are as large as the card's padding of 10, so the button reaches
 * into the edge without making the row taller.
 */
const styles = StyleSheet.create({
  card: { gap: 6, padding: 10 },
  // The time moves to a second line on a narrow card.
  facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2 },
  source: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, flexShrink: 1, gap: 6 },
  level: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  category: { flexShrink: 1 },
  copy: { marginVertical: -10, marginRight: -10 },
  data: { padding: 8, borderRadius: radius.small },
  code: { fontFamily: 'monospace' },
});
