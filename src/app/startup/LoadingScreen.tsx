/*
 * Centres a large spinner on a background that is read once from the palette, so it does not
 * change with the theme.
 */
import { StyleSheet } from 'react-native';
import { Spinner } from '@/ui/feedback/Spinner';
import { Screen } from '@/ui/layout/Screen';
import { colors, ns } from '@/ui/theme/themeIndex';

/** Shown until the persisted stores are loaded. */
export const LoadingScreen = () => (
  <Screen style={styles.screen} contentStyle={ns.center}>
    <Spinner size="large" />
  </Screen>
);

const styles = StyleSheet.create({ screen: { backgroundColor: colors.gray[50] } });
