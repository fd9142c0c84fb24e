import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { logout } from '@/core/session/logout';
import { lockApp } from '@/features/session/lock/lockActions';
import { Button } from '@/ui/controls/Button';
import { Card } from '@/ui/layout/Card';
import { ListRow } from '@/ui/layout/ListRow';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';
import { ROUTES, type RouteName } from './routes';

/** A placeholder for a route whose screen is not built yet. */
export function comingScreen(name: RouteName): ComponentType {
  // Each call creates a new component type, so call it once per route outside rendering; a call
  // during render would remount the screen every time.
  function ComingScreen() {
    const { goBack } = useNavigation();
    // Home gets no back button.
    const isHome = name === 'Home';
    return (
      <Screen
        scrolls
        header={<ScreenHeader title={ROUTES[name].title} onBack={isHome ? undefined : goBack} />}
        contentStyle={styles.page}
      >
        {isHome && <RouteList />}
      </Screen>
    );
  }
  ComingScreen.displayName = name;
  return ComingScreen;
}

/**
 * The order here is the order of the rows. Without `as const` the names would widen to string and
 * no longer fit the keys of ROUTES.
 */
const WORK_ROUTES = [
  'SaleScreen',
  'TableListScreen',
  'PackageOrderScreen',
  'Orders',
  'CaseScreen',
  'ReportsScreen',
  'EndOfDayScreen',
  'Settings',
] as const;

function RouteList() {
  const navigation = useNavigation();
  return (
    <>
      <Card isPadded={false}>
        {WORK_ROUTES.map((name, at) => (
          <ListRow
            key={name}
            title={ROUTES[name].title}
            hasChevron
            hasDivider={at < WORK_ROUTES.length - 1}
            onPress={() => navigation.navigate(name)}
          />
        ))}
      </Card>
      <View style={[ns.rowWrap, ns.gap3]}>
        <Button kind="secondary" icon="Lock" text="Ekranı Kilitle" onPress={lockApp} />
        <Button kind="secondary" icon="LogOut" text="Çıkış Yap" onPress={logout} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', gap: 16, padding: 16 },
});
