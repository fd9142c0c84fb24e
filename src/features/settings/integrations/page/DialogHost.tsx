/*
 * Shows the integration dialogs whose flags are set in the settings store, along with the dialog
 * that assigns a terminal. DialogHost turns the records of the selected branch into summaries and
 * passes them to each open dialog, and OpenDialog finds the component and binds closing to its
 * key. Closing clears the flag, which unmounts the dialog.
 */
import { useCallback, useMemo } from 'react';
import { useBranch } from '@/core/session/facadeHooks';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import { showMessage } from '@/ui/feedback/showMessage';
import { type SettingsDialogProps, toSummary } from '../integrationSummary';
import type { IntegrationModalKey } from '../store/integrationSettingsFields';
import { useIntegrationSettingsModals, useIntegrationSettingsTerminalModal } from '../store/pageHooks';
import { IntegrationTerminalModal } from './IntegrationTerminalModal';
import { INTEGRATION_DIALOGS } from './integrationDialogs';

type DialogHostProps = Pick<SettingsDialogProps, 'allIntegrations' | 'onSave'>;

const DIALOG_KEYS = Object.keys(INTEGRATION_DIALOGS) as IntegrationModalKey[];

export function DialogHost({ onSave }: Pick<DialogHostProps, 'onSave'>) {
  const flags = useIntegrationSettingsModals();
  // Not passed by the page: a dialog may open before the page has rendered the records that were just read.
  const { data: records } = useIntegrationsQuery(useBranch().selectedBranch?.id);
  // The list is empty until the records arrive, and keeps its identity while they are unchanged.
  const allIntegrations = useMemo(() => (records ?? []).map(toSummary), [records]);
  // Mounting by flag gives a dialog fresh local state at each opening.
  return DIALOG_KEYS.filter((key) => flags[key]).map((key) => (
    <OpenDialog key={key} dialogKey={key} allIntegrations={allIntegrations} onSave={onSave} />
  ));
}

/** The choice is only reported: it is neither sent nor stored. */
export function TerminalAssignment() {
  const { visible, terminals, currentTerminalName, selectedScreenType, selectTerminal, closeModal } =
    useIntegrationSettingsTerminalModal();
  const confirm = () => {
    const chosen = terminals.find((terminal) => terminal.isSelected);
    // Without a selection the press does nothing and the dialog stays open.
    if (!chosen) return;
    closeModal();
    // Not awaited, as nothing here depends on the message being dismissed.
    void showMessage('Bilgi', `${chosen.name} terminali atandı.`);
  };
  return (
    <IntegrationTerminalModal
      visible={visible}
      terminals={terminals}
      currentTerminalName={currentTerminalName}
      selectedScreenType={selectedScreenType}
      onSelectTerminal={selectTerminal}
      onConfirm={confirm}
      onClose={closeModal}
    />
  );
}

function OpenDialog({
  dialogKey,
  allIntegrations,
  onSave,
}: DialogHostProps & { dialogKey: IntegrationModalKey }) {
  const { closeModal } = useIntegrationSettingsModals();
  const close = useCallback(() => closeModal(dialogKey), [closeModal, dialogKey]);
  const Dialog = INTEGRATION_DIALOGS[dialogKey];
  // A key without a component draws nothing, even while its flag is set.
  if (!Dialog) return null;
  return <Dialog visible allIntegrations={allIntegrations} onSave={onSave} onClose={close} onLeave={close} />;
}
