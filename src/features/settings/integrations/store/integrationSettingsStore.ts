/*
 * Assembles the integration settings store from its fields, the page's own actions and the action
 * groups for platforms, devices and services. State changes go through `set` with a label that
 * names the action. Opening or closing a dialog only changes a flag, while the form contents live
 * in separate fields with their own resets. Loading the module also registers the reset that runs
 * with the session.
 */
import { createZopStore } from '@/core/store/createZopStore';
import { fieldMerger, fieldSetters } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import { resetWithSession } from '@/features/settings/store/resetWithSession';
import { deviceFormActions } from './deviceFormActions';
import {
  createIntegrationSettingsFields,
  type IntegrationModalKey,
  resetAction,
  type SetIntegrationSettings,
} from './integrationSettingsFields';
import { platformFormActions } from './platformFormActions';
import { serviceFormActions } from './serviceFormActions';

export const createIntegrationSettingsSlice = (set: SetIntegrationSettings) => ({
  ...createIntegrationSettingsFields(),

  ...fieldSetters(set, 'intSettings', {
    setIntSettingsAllIntegrations: 'intSAllIntegrations',
    setIntSettingsLoading: 'intSLoading',
  }),
  // Merges one flag, so other dialogs that are open stay open; a menu matching dialog can thus lie
  // over its platform's dialog.
  openIntSettingsModal: (key: IntegrationModalKey) =>
    fieldMerger(set, `intSettings/openModal/${key}`, 'intSModals')({ [key]: true }),
  closeIntSettingsModal: (key: IntegrationModalKey) =>
    fieldMerger(set, `intSettings/closeModal/${key}`, 'intSModals')({ [key]: false }),
  closeIntSettingsModals: resetAction(set, 'closeModals', 'intSModals'),

  ...memberSetters(set, 'intSettings', 'intSTerminalModal', {
    setIntSettingsTerminalModalVisible: ['visible', 'setTerminalVisible'],
    setIntSettingsTerminalModalTerminals: ['terminals', 'setTerminals'],
    setIntSettingsCurrentTerminalName: ['currentTerminalName', 'setTerminalName'],
    setIntSettingsSelectedScreenType: ['selectedScreenType', 'setScreenType'],
  }),
  // Rewrites the flag on the whole list in one pass, so an unknown id leaves no terminal selected.
  selectIntSettingsTerminal: (id: string) =>
    set(
      ({ intSTerminalModal }) => {
        for (const terminal of intSTerminalModal.terminals) terminal.isSelected = terminal.id === id;
      },
      false,
      'intSettings/selectTerminal',
    ),
  closeIntSettingsTerminalModal: resetAction(set, 'closeTerminalModal', 'intSTerminalModal'),

  ...platformFormActions(set),
  ...deviceFormActions(set),
  ...serviceFormActions(set),
});

/** The integrations page and the forms of its dialogs. It holds credentials: never persist it. */
export const useIntegrationSettingsStore = createZopStore(
  'IntegrationSettings',
  createIntegrationSettingsSlice,
  {
    excludedFields: Object.keys(createIntegrationSettingsFields()),
  },
);

// Passes data fields only; the actions stay because `setState` merges. The factory runs at each
// reset, so values from one session are not reused in the next.
resetWithSession(() => useIntegrationSettingsStore.setState(createIntegrationSettingsFields()));
