import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface EmptyStateProps {
  icon?: IconName;
  title: string;
  text?: string;
  /** Something went wrong; else there is just nothing yet. */
  isFailure?: boolean;
  /** What the user can do about it. */
  children?: ReactNode;
}

/** Stands where a list would be that has nothing to show. */
export function EmptyState({ icon = 'Inbox', title, text, isFailure = false, children }: EmptyStateProps) {
  const theme = useThemeTokens();
  return (
    <View style={styles.state} role={isFailure ? 'alert' : undefined}>
      <View style={[styles.badge, isFailure ? theme.bgDanger50 : theme.bgSurfaceSecondary]}>
        <Icon name={icon} size={28} color={isFailure ? theme.textDanger.color : theme.textSubtle.color} />
      </View>
      <Text style={[ns.textBase, ns.fontSemibold, ns.textCenter, theme.textPrimary]}>{title}</Text>
      {text ? <Text style={[ns.textSm, ns.textCenter, theme.textSecondary]}>{text}</Text> : null}
      {children ? <View style={ns.mt2}>{children}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  badge: {
    width: 64,
    height: 64,
    marginBottom: 4,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
