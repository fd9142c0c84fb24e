/*
 * Lays out a bar with an optional back button, a text block and the caller's actions in one row.
 * The text block takes the free width, and its title and subtitle are limited to one line each.
 * The back button is a component of its own, so that other bars can show the same one.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { IconButton } from '../controls/IconButton';
import { ns } from '../theme/atomicStyles';
import { radius } from '../theme/radius';
import { useThemeTokens } from '../theme/useThemeTokens';

interface ScreenHeaderProps {
  /**
   * An empty string counts as no title, and the same holds for `subtitle`.
   */
  title?: string;
  subtitle?: string;
  /** Shows the back button. */
  onBack?: () => void;
  /** Actions at the right end. */
  children?: ReactNode;
}

export function ScreenHeader({ title, subtitle, onBack, children }: ScreenHeaderProps) {
  const theme = useThemeTokens();
  // The middle view is rendered even without texts, because its flex pushes the actions to the
  // right end.
  return (
    <View style={[styles.header, theme.bgSurface, theme.borderDefault]}>
      {onBack ? <BackButton onPress={onBack} /> : null}
      <View style={[ns.flex1, ns.pl1]}>
        {title ? (
          <AppText variant="title" isHeading lines={1}>
            {title}
          </AppText>
        ) : null}
        {subtitle ? (
          <AppText variant="detail" lines={1}>
            {subtitle}
          </AppText>
        ) : null}
      </View>
      {children}
    </View>
  );
}

/** For bars that are not a `ScreenHeader`. */
export function BackButton({ onPress }: { onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <IconButton
      icon="ArrowLeft"
      label="Geri"
      tone="default"
      onPress={onPress}
      style={[styles.back, theme.bgSurfaceSecondary]}
    />
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 57,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  back: { borderRadius: radius.pill },
});
