/*
 * Lays out the heading of a list: an optional icon, the title and an optional count badge,
 * followed by whatever children the caller passes. The title group grows into the free space,
 * which pushes the children to the right end.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ListHeaderProps {
  icon?: IconName;
  title: string;
  /**
   * Only undefined leaves the badge out, so a count of 0 still renders one.
   */
  count?: number;
  /** Buttons at the right end. They wrap below the title if there is no room. */
  children?: ReactNode;
}

export function ListHeader({ icon, title, count, children }: ListHeaderProps) {
  const theme = useThemeTokens();
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        {icon ? <Icon name={icon} size={20} color={theme.textAccentSecondary.color} /> : null}
        <AppText variant="subtitle" isHeading style={styles.text}>
          {title}
        </AppText>
        {count === undefined ? null : <Badge tone="accent" text={count} />}
      </View>
      {children}
    </View>
  );
}

/**
 * Once the children wrap onto their own line, `flex-end` keeps them at the right.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
  },
  title: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, flexShrink: 1, gap: 8, minHeight: 32 },
  text: { flexShrink: 1 },
});
