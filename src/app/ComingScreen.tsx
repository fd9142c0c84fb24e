import { useNavigation } from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { logout } from '@/core/session/logout';
import { lockApp } from '@/features/session/lock/lockActions';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ROUTES, type RouteName } from './routes';

/** Stands in for a screen that is not there yet, so that every road through the application can be walked. */
export function comingScreen(name: RouteName): ComponentType {
  const Content = name === 'Home' ? RouteList : WayBack;
  const ComingScreen = () => (
    <Page title={ROUTES[name].title}>
      <Content />
    </Page>
  );
  ComingScreen.displayName = name;
  return ComingScreen;
}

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
      <View style={[ns.rowWrap, ns.gap3]}>
        {WORK_ROUTES.map((name) => (
          <RouteCard key={name} title={ROUTES[name].title} onPress={() => navigation.navigate(name)} />
        ))}
      </View>
      <View style={[ns.rowWrap, ns.gap3]}>
        <Button kind="secondary" icon="Lock" text="Ekranı Kilitle" onPress={lockApp} />
        <Button kind="secondary" icon="LogOut" text="Çıkış Yap" onPress={logout} />
      </View>
    </>
  );
}

function WayBack() {
  const navigation = useNavigation();
  return (
    <Button kind="secondary" icon="ArrowLeft" text="Geri" onPress={navigation.goBack} style={ns.selfStart} />
  );
}

function Page({ title, children }: { title: string; children: ReactNode }) {
  const theme = useThemeTokens();
  const { top } = useSafeAreaInsets();
  return (
    <ScrollView style={theme.bgScreen} contentContainerStyle={[styles.page, { paddingTop: top + 32 }]}>
      <Text style={[ns.text2xl, ns.fontBold, theme.textPrimary]} role="heading">
        {title}
      </Text>
      {children}
    </ScrollView>
  );
}

function RouteCard({ title, onPress }: { title: string; onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <Pressable style={[styles.card, theme.bgSurface, theme.borderDefault]} onPress={onPress} role="button">
      <Text style={[ns.textBase, ns.fontMedium, theme.textPrimary]}>{title}</Text>
      <Icon name="ChevronRight" size={20} color={theme.textTertiary.color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', gap: 20, padding: 20 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    flexGrow: 1,
    flexBasis: 300,
    minHeight: 56,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
  },
});
