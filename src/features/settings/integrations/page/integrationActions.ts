/*
 * Builds the action sheet of one integration card. The integration's type is looked up in the
 * tables of integrationKinds, which decide whether editing, menu matching and terminal assignment
 * are possible. Dialogs are opened through the callback passed in, whereas terminal assignment
 * writes straight to the settings store.
 */
import { useBTMStore } from '@/core/session/btmStore';
import { editAction, showActionSheet } from '@/features/settings/shared/cardActions';
import { showMessage } from '@/ui/feedback/showMessage';
import {
  INTEGRATION_MODAL_KEYS,
  kindOf,
  MENU_MATCHING_MODAL_KEYS,
  MENU_MATCHING_TYPES,
  TERMINAL_SCREEN_TYPES,
} from '../integrationKinds';
import { type IntegrationSummary, isIntegrationActive } from '../integrationSummary';
import type { IntegrationModalKey } from '../store/integrationSettingsFields';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';

export function showIntegrationActions(
  summary: IntegrationSummary,
  open: (dialog: IntegrationModalKey) => unknown,
) {
  const type = summary.integrationCompanyType;
  const { label } = kindOf(type);
  const dialog = INTEGRATION_MODAL_KEYS.get(type);
  const matchingDialog = MENU_MATCHING_MODAL_KEYS.get(type);
  const isActive = isIntegrationActive(summary);
  // find instead of includes, because its result has the narrow type that openTerminalAssignment
  // demands.
  const screenType = TERMINAL_SCREEN_TYPES.find((screen) => screen === type);

  const edit = () => {
    if (!dialog) return showMessage('Bilgi', `${type} ayarları henüz eklenmedi.`);
    // An inactive platform with menu matching gets a message here even though its dialog exists.
    if (MENU_MATCHING_TYPES.includes(type) && !isActive) {
      return showMessage('Bilgi', `${label} ayarları düzenleme ekranı yakında kullanıma sunulacak.`);
    }
    return open(dialog);
  };

  const actions = [editAction(edit)];
  if (matchingDialog && isActive) actions.push({ text: 'Menü Eşleştir', run: () => open(matchingDialog) });
  if (screenType) actions.push({ text: 'Terminal Ata', run: () => openTerminalAssignment(screenType) });
  return showActionSheet({ title: label, message: 'İşlem seçin' }, actions);
}

function openTerminalAssignment(screenType: (typeof TERMINAL_SCREEN_TYPES)[number]) {
  const store = useIntegrationSettingsStore.getState();
  const { terminals } = useBTMStore.getState();
  store.setIntSettingsSelectedScreenType(screenType);
  store.setIntSettingsTerminalModalVisible(true);
  // Every opening starts with nothing selected. A terminal without a name shows its id, and a
  // missing isUsed counts as not in use.
  store.setIntSettingsTerminalModalTerminals(
    terminals.map(({ id, name, isUsed }) => ({
      id,
      name: name || id,
      isUsed: Boolean(isUsed),
      isSelected: false,
    })),
  );
  store.setIntSettingsCurrentTerminalName('Bu Cihaz');
}
