/*
 * Shows a dialog that creates a terminal in the selected branch. The name and busy flag live in
 * the setup store, and `useCreation` wraps the request so that an uncertain outcome is handled
 * before a repeat.
 */
import { useEffect } from 'react';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { useBTMStore } from '@/core/session/btmStore';
import { useSetupStore } from '@/core/session/setupStore';
import { terminalService } from '@/data/terminals/terminalService';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { OnlyField } from '@/ui/dialogs/OnlyField';
import { MAY_BE_DONE, useCreation } from '@/ui/dialogs/repeatedCreation';
import { showMessage } from '@/ui/feedback/showMessage';

/**
 * Taken once for its actions; changing values are read through the hook or a new `getState()`.
 */
const setup = useSetupStore.getState();
const MAX_NAME_LENGTH = 50;

export function AddTerminalModal({ onClose }: { onClose: () => void }) {
  const { name, isCreating } = useSetupStore((state) => state.setupAddTerminal);
  // Returns the reset as the effect's cleanup, so it runs on unmount and the next opening does not
  // start with the old name.
  useEffect(() => setup.resetSetupAddTerminal, []);
  const create = useCreation(createTerminal);
  return (
    <DialogFrame
      title="Terminal Ekle"
      busyText="Kaydediliyor..."
      isBusy={isCreating}
      onConfirm={create}
      onClose={onClose}
    >
      <OnlyField
        label="Terminal Adı *"
        placeholder="Terminal adını girin"
        value={name}
        onChangeText={setup.setSetupAddTerminalName}
        maxLength={MAX_NAME_LENGTH}
        textAlign="center"
      />
    </DialogFrame>
  );
}

/** Resolves to true if the terminal was created, and to null if it may have been. */
async function createTerminal(): Promise<boolean | null> {
  // A name made of spaces becomes empty here and is refused below.
  const name = useSetupStore.getState().setupAddTerminal.name.trim();
  const { selectedBranch, fetchTerminals } = useBTMStore.getState();
  if (!name) {
    void showMessage('Uyarı', 'Terminal adı boş olamaz.');
    return false;
  }
  if (!selectedBranch) return false;

  setup.setSetupAddTerminalIsCreating(true);
  const result = await terminalService.create({ name, branchId: selectedBranch.id });
  setup.setSetupAddTerminalIsCreating(false);
  const mayExist = isOutcomeUnknown(result);
  // Also reloads when the outcome is unknown, so that a terminal created despite the lost answer
  // can appear in the list. It is not awaited, so the result message does not wait for it.
  if (result.success || mayExist) void fetchTerminals(selectedBranch.id);
  if (result.success) {
    void showMessage('Başarılı', 'Terminal başarıyla oluşturuldu.');
    return true;
  }
  const failure = result.error || 'Terminal oluşturulamadı';
  void showMessage('Hata', mayExist ? `${failure}\n${MAY_BE_DONE}` : failure);
  return mayExist ? null : false;
}
