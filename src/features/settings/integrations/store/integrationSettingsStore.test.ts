/*
 * Exercises the store through its public actions: kitchen steps, terminal choice, cash registers
 * and the clearing at logout. The tests share one store instance and run without a reset between
 * them, which works because each looks at a different field.
 */
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { watchSession } from '@/core/session/sessionEvents';
import { useIntegrationMenuMatchStore } from '@/features/platforms/matching/menuMatchStore';
import { useIntegrationSettingsStore } from './integrationSettingsStore';

const store = useIntegrationSettingsStore.getState;

test('removing a kitchen step renumbers the others', () => {
  for (const [at, id] of ['a', 'b', 'c'].entries()) {
    store().addIntSettingsKitchenScreenStep({ id, name: '', order: at + 1, isEnable: true });
  }
  store().updateIntSettingsKitchenScreenStepName('c', 'Servis');
  // No step has this id, so the name 'Izgara' must not appear in the result.
  store().updateIntSettingsKitchenScreenStepName('unknown', 'Izgara');
  store().removeIntSettingsKitchenScreenStep('b');
  expect(store().intSKitchenScreenModal.settings.customFlowSteps).toMatchObject([
    { id: 'a', name: '', order: 1 },
    { id: 'c', name: 'Servis', order: 2 },
  ]);
});

test.each([
  ['b', [false, true]],
  ['unknown', [false, false]],
])('selecting terminal %s gives %j', (id, selected) => {
  // Terminal a starts out selected, so the cases also show that the old choice is cleared, even
  // when the id is unknown.
  const terminals = ['a', 'b'].map((name) => ({ id: name, name, isUsed: false, isSelected: name === 'a' }));
  store().setIntSettingsTerminalModalTerminals(terminals);
  store().selectIntSettingsTerminal(id);
  expect(store().intSTerminalModal.terminals.map(({ isSelected }) => isSelected)).toEqual(selected);
});

test('cash registers are edited by position, and a position that does not exist changes nothing', () => {
  store().addIntSettingsBekoTsmCashRegister();
  store().addIntSettingsBekoTsmCashRegister();
  store().updateIntSettingsBekoTsmCashRegisterSerial(1, 'AV01');
  store().updateIntSettingsBekoTsmCashRegisterSerial(2, 'AV02');
  // Positions -1 and 2 match nothing; 0 removes the blank first register and leaves AV01.
  for (const index of [-1, 2, 0]) store().removeIntSettingsBekoTsmCashRegister(index);
  store().resetIntSettingsBekoLogModal();
  // Checked after the log reset, which proves that it leaves the registers alone.
  expect(store().intSBekoModal.settings.tsmCashRegisters).toEqual([{ id: null, serialNumber: 'AV01' }]);
  store().resetIntSettingsBekoModal();
  expect(store().intSBekoModal.settings.tsmCashRegisters).toEqual([]);
});

test('no credentials of a form or a matching page outlive the session', () => {
  // The user is signed in before watching starts, so the logout is the change that happens while
  // the watcher runs.
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  const stopWatching = watchSession();
  store().setIntSettingsGetirSettings({ ...store().intSGetirModal.settings, apiKey: 'typed' });
  useIntegrationMenuMatchStore.getState().setIntMatchGetirToken('token');
  useAuthCoreStore.getState().authLogout();
  stopWatching();
  // Both stores must be cleared: the typed key goes back to '' and the matching token to null.
  expect(store().intSGetirModal.settings.apiKey).toBe('');
  expect(useIntegrationMenuMatchStore.getState().intMGetir.getirToken).toBeNull();
});
