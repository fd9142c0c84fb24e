/*
 * Runs a real two-screen stack and checks, through a log that the guarded screen writes as it
 * mounts and unmounts, that covering it removes its content and going back builds it anew.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackScreenProps } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { withFocusGuard } from './FocusGuard';

type Routes = { Tables: { plan: string }; Sale: undefined };

/**
 * Entries stay in order, so a position tells when something happened: 0 is the first mount, 1 the
 * removal, 2 the mount after going back.
 */
const seen: string[] = [];

function TableList({ route }: NativeStackScreenProps<Routes, 'Tables'>) {
  // Throws if the parameters are lost, so the second mount also proves that the route kept them.
  const { plan } = route.params;
  useEffect(() => {
    seen.push(`built ${plan}`);
    return () => void seen.push(`removed ${plan}`);
  }, [plan]);
  return <Text>{plan}</Text>;
}

const Stack = createNativeStackNavigator<Routes>();
const Tables = withFocusGuard(TableList);

test('a covered screen is unmounted, and remounted with its parameters', () => {
  const navigation = createNavigationContainerRef<Routes>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Tables" component={Tables} initialParams={{ plan: 'Bahçe' }} />
        <Stack.Screen name="Sale">{() => <Text>Satış</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigation.navigate('Sale'));
  expect(seen).toEqual(['built Bahçe', 'removed Bahçe']);
  act(() => navigation.goBack());
  expect(seen[2]).toBe('built Bahçe');
  // TableList sets no displayName, so the guard falls back to the function's name.
  expect(Tables.displayName).toBe('withFocusGuard(TableList)');
});
