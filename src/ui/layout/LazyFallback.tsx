/*
 * Centres a large spinner on a background that depends on the scheme, `bgScreen` when dark and
 * `bgBase` when light, while the spinner keeps one colour.
 */
import { View } from 'react-native';
import { Spinner } from '../feedback/Spinner';
import { useIsDark } from '../theme/DarkSchemeContext';
import { getTheme, ns } from '../theme/themeIndex';

const SPINNER_COLOR = '#4F46E5';

/** Shown while a screen's code is loading. */
export function LazyFallback() {
  const isDark = useIsDark();
  const theme = getTheme(isDark);
  return (
    <View style={[ns.flex1Center, isDark ? theme.bgScreen : theme.bgBase]}>
      <Spinner size="large" color={SPINNER_COLOR} />
    </View>
  );
}
