/*
 * Draws a one-line heading beside a settings icon in a card. It looks nothing up: the caller
 * passes the finished title, and only the colour comes from the theme.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** The selected page's title on a tablet. */
export function SettingsTitleInner({ title }: { title: string }) {
  const theme = useThemeTokens();
  return (
    <Card isPadded={false} style={styles.header}>
      <Icon name="Settings" size={20} color={theme.textAccentSecondary.color} />
      <AppText variant="title" weight="bold" isHeading lines={1}>
        {title}
      </AppText>
    </Card>
  );
}

/**
 * A minimum height, not a fixed one, so larger text can stretch the card.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 54, paddingHorizontal: 16 },
});
