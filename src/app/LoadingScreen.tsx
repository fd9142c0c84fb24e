/*
 * Draws a centred spinner in fixed palette colours, because App shows it outside ThemeProvider,
 * where no chosen theme is supplied.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors, ns } from '@/ui/theme/themeIndex';

/** While the stored session is read. */
export const LoadingScreen = () => (
  <View style={[ns.flex1Center, styles.screen]}>
    <ActivityIndicator size="large" color={colors.primary[500]} />
  </View>
);

const styles = StyleSheet.create({ screen: { backgroundColor: colors.gray[50] } });
