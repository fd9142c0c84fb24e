import { renderHook, waitFor } from '@testing-library/react-native';
import * as ReactNative from 'react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { useUiStore } from '@/ui/store/uiStore';
import { useWeather } from './useWeather';

jest.mock('expo-location', () => ({
  Accuracy: {},
  getLastKnownPositionAsync: async () => null,
  getCurrentPositionAsync: async () => ({ coords: { latitude: 38.42, longitude: 27.14 } }),
}));

const PREVIOUS = { cityName: 'Konak', temperature: 9, weatherType: 'Rain' };
const READING = { name: 'İzmir', main: { temp: 21.5 }, weather: [{ main: 'Clear' }] };

const send = jest.spyOn(globalThis, 'fetch');
const askPermission = jest.spyOn(ReactNative.PermissionsAndroid, 'request');

async function readWeather({ body = READING as object, key = 'k', isGranted = true, isDemo = false }) {
  Object.assign(apiConfigService.getConfig(), {
    weatherAPIUrl: 'https://weather.test/now',
    weatherAPIKey: key,
  });
  registerSandboxModeProvider(() => isDemo);
  useUiStore.getState().uiSetWeather(PREVIOUS);
  askPermission.mockReset().mockResolvedValue(isGranted ? 'granted' : 'denied');
  send.mockReset().mockImplementation(async () => {
    if (body instanceof Error) throw body;
    return { json: async () => body } as Response;
  });
  const { result } = renderHook(useWeather);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  return result.current.weather;
}

test('reads the weather at the position of the device', async () => {
  expect(await readWeather({})).toEqual({ cityName: 'İzmir', temperature: 22, weatherType: 'Clear' });
  expect(send.mock.calls).toEqual([
    ['https://weather.test/now?lat=38.42&lon=27.14&units=metric&appid=k&lang=tr'],
  ]);
});

test.each([
  ['no key', { key: '' }, 0, 0],
  ['the demo', { isDemo: true }, 0, 0],
  ['a refused permission', { isGranted: false }, 1, 0],
  ['an empty list', { body: { ...READING, weather: [] } }, 1, 1],
  ['no temperature', { body: { ...READING, main: undefined } }, 1, 1],
  ['no connection', { body: new Error('offline') }, 1, 1],
])('keeps the previous reading with %s', async (_, state, questions, requests) => {
  expect(await readWeather(state)).toEqual(PREVIOUS);
  expect(askPermission).toHaveBeenCalledTimes(questions);
  expect(send).toHaveBeenCalledTimes(requests);
});
