/*
 * Opens a Sale screen in a real navigator; its visit loads a ticket into a store, and its cleanup
 * sets the ticket back to `none`. Setting `isBroken` in the same store makes the screen throw. The
 * tests then retry or leave, and the ticket tells whether the visit started, was kept or ended.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { create } from 'zustand';
import { log } from '@/core/log/logService';
import { AppText } from '../controls/AppText';
import { screenBoundaryLayout, useScreenVisit } from './ScreenBoundary';

jest.mock('@/core/log/logService');

type Routes = { Home: undefined; Sale: undefined };
const Stack = createNativeStackNavigator<Routes>();
const useSale = create(() => ({ ticket: 'none', isBroken: false }));

const Home = () => <View testID="home" />;

function Sale() {
  const { ticket, isBroken } = useSale();
  useScreenVisit('ticket', () => {
    useSale.setState({ ticket: 'loaded' });
    return () => useSale.setState({ ticket: 'none' });
  });
  if (isBroken) throw new Error('broken');
  return <AppText>{ticket}</AppText>;
}

function openSale(isBroken: boolean) {
  // React also reports errors that a boundary catches to the console, which would clutter the test
  // output.
  jest.spyOn(console, 'error').mockImplementation();
  useSale.setState({ ticket: 'none', isBroken });
  const navigation = createNavigationContainerRef<Routes>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator screenLayout={screenBoundaryLayout}>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Sale" component={Sale} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigation.navigate('Sale'));
  return navigation;
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test('a render error is logged, and retrying keeps the ticket until the user leaves', async () => {
  const navigation = openSale(false);
  act(() => useSale.setState({ ticket: 'edited', isBroken: true }));
  expect(log).toHaveBeenCalledWith('Screen', 'error', expect.stringContaining('Sale'), expect.anything());

  // The screen is still broken, so this retry fails as well. Its effects never run, and the
  // postponed cleanup stays stored for the next retry.
  await press('Tekrar Dene');
  useSale.setState({ isBroken: false });
  await press('Tekrar Dene');
  // A visit that started again would have replaced this with `loaded`.
  expect(screen.getByText('edited')).toBeTruthy();

  act(() => navigation.goBack());
  expect(useSale.getState().ticket).toBe('none');
});

test('leaving from the error view runs the cleanup', async () => {
  openSale(false);
  act(() => useSale.setState({ isBroken: true }));
  await press('Geri');
  expect(screen.getByTestId('home')).toBeTruthy();
  // Going back unmounts the boundary, which runs the cleanup that the failure had postponed.
  expect(useSale.getState().ticket).toBe('none');
});

test('a screen that failed in its first render starts its visit on retry', async () => {
  // The first render throws before any effect runs, so no cleanup is postponed and the retry calls
  // `start`.
  openSale(true);
  useSale.setState({ isBroken: false });
  await press('Tekrar Dene');
  expect(screen.getByText('loaded')).toBeTruthy();
});
