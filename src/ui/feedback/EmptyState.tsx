/*
 * Centres an icon in a round badge above a title, an optional text and optional actions. A failure
 * changes the badge and the icon to the danger colours and gives the container the alert role, so
 * that assistive technology can announce it; the texts look the same in both cases. An empty text
 * is treated like a missing one and takes up no space.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface EmptyStateProps {
  icon?: IconName;
  title: string;
  text?: string;
  /** Shows the state as an error. */
  isFailure?: boolean;
  /** Actions, shown below the texts. */
  children?: ReactNode;
}

/** Replaces an empty list. */
export function EmptyState({ icon = 'Inbox', title, text, isFailure = false, children }: EmptyStateProps) {
  const theme = useThemeTokens();
  return (
    <View style={styles.state} role={isFailure ? 'alert' : undefined}>
      <View style={[styles.badge, isFailure ? theme.bgDanger50 : theme.bgSurfaceSecondary]}>
        <Icon name={icon} size={28} color={isFailure ? theme.textDanger.color : theme.textSubtle.color} />
      </View>
      <AppText variant="subtitle" align="center" style={styles.title}>
        {title}
      </AppText>
      {text ? (
        <AppText variant="label" weight="regular" align="center">
          {text}
        </AppText>
      ) : null}
      {children ? <View style={ns.mt2}>{children}</View> : null}
    </View>
  );
}

/**
 * Growing to the free height is what centres the content vertically. The badge's radius is half of
 * its 64-unit side, which makes it a circle; change them together.
 */
const styles = StyleSheet.create({
  state: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  // Breaks a text without blanks, such as a file name.
  title: { maxWidth: '100%' },
  badge: {
    width: 64,
    height: 64,
    marginBottom: 4,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
