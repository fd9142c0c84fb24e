/*
 * Checks what `useIntegrations` derives from the Iletmen entries in the core store.
 */
import { renderHook } from '@testing-library/react-native';
import { useIntegrationCoreStore } from './integrationCoreStore';
import { useIntegrations } from './outside/useIntegrations';

const on = (storeId: string) => ({ isEnable: true, storeId });
const off = (storeId: string) => ({ isEnable: false, storeId });

// In the third row the entry that decides has an empty store id. The result is null, and the
// search doesn't go on to 'b'.
test.each([
  [[off('a')], false, null],
  [[off('a'), on('b'), on('c')], true, 'b'],
  [[on(''), on('b')], true, null],
])('the first enabled Iletmen entry of %j decides', (entries, isIletmenEnabled, iletmenStoreId) => {
  useIntegrationCoreStore.setState({ intIletmenIntegrations: entries });
  expect(renderHook(useIntegrations).result.current).toMatchObject({ isIletmenEnabled, iletmenStoreId });
});
