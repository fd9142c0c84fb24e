import { ActivityIndicator, useColorScheme, View } from 'react-native';
import { getTheme, ns } from '@/ui/theme/themeIndex';

const SPINNER_COLOR = '#4F46E5';

/** In place of a screen whose code is on its way. */
export function LazyFallback() {
  const isDark = useColorScheme() === 'dark';
  const theme = getTheme(isDark);
  return (
    <View style={[ns.flex1Center, isDark ? theme.bgScreen : theme.bgBase]}>
      <ActivityIndicator size="large" color={SPINNER_COLOR} />
    </View>
  );
}
