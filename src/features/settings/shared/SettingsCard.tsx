import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface SettingsCardProps {
  title: string;
  titleLines?: number;
  /** One line each under the title. Empty ones are left out. */
  details?: (string | false | null | undefined)[];
  /** Shows the "more" button; usually calls `showCardActions`. */
  onMore?: () => void;
  /** Greys the card out. Opacity would leave its texts with too little contrast. */
  isPassive?: boolean;
  /** A low card for one-column lists, with its content centred vertically. */
  isRow?: boolean;
  /** Shown before the texts, such as an icon tile. */
  leading?: ReactNode;
  /** Shown at the bottom right, such as a `Toggle`. */
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Further lines under the details. */
  children?: ReactNode;
}

export function SettingsCard({
  title,
  titleLines = 2,
  details = [],
  onMore,
  isPassive = false,
  isRow = false,
  leading,
  footer,
  style,
  children,
}: SettingsCardProps) {
  const theme = useThemeTokens();
  return (
    <Card
      isPadded={false}
      testID="settings-card"
      style={[isRow ? styles.row : styles.tile, isPassive && theme.bgScreen, style]}
    >
      <View style={[styles.top, isRow && styles.centred]}>
        {leading}
        <View style={styles.texts}>
          <AppText weight="semibold" tone={isPassive ? 'subtle' : 'default'} lines={titleLines}>
            {title}
          </AppText>
          {details.map((detail, line) =>
            detail ? (
              // biome-ignore lint/suspicious/noArrayIndexKey: each line has a fixed position
              <AppText key={line} variant="detail" lines={1}>
                {detail}
              </AppText>
            ) : null,
          )}
          {children}
        </View>
        {onMore ? (
          <IconButton
            icon="MoreVertical"
            size={18}
            label={`${title} işlemleri`}
            onPress={onMore}
            style={styles.more}
          />
        ) : null}
      </View>
      {footer ? <View style={[ns.rowCenter, styles.footer]}>{footer}</View> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  tile: { flexGrow: 1, minHeight: 100 },
  row: { flexGrow: 1, minHeight: 52 },
  top: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 2,
  },
  centred: { alignItems: 'center' },
  texts: { flex: 1, gap: 2, paddingVertical: 10 },
  // The touch target reaches into the padding, which leaves narrow cards more room for the title.
  more: { marginLeft: -8, marginRight: -10 },
  footer: { justifyContent: 'flex-end', gap: 8, paddingHorizontal: 12 },
});
