import { useEffect } from 'react';
import { useBTMStore } from '@/core/session/btmStore';
import { useSetupStore } from '@/core/session/setupStore';
import { terminalService } from '@/data/terminals/terminalService';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showMessage } from '@/ui/feedback/showMessage';

const setup = useSetupStore.getState();
const MAX_NAME_LENGTH = 50;

export function AddTerminalModal({ onClose }: { onClose: () => void }) {
  const { name, isCreating } = useSetupStore((state) => state.setupAddTerminal);
  useEffect(() => setup.resetSetupAddTerminal, []);
  return (
    <DialogFrame
      title="Terminal Ekle"
      busyText="Kaydediliyor..."
      isBusy={isCreating}
      onConfirm={handleCreateTerminal}
      onClose={onClose}
    >
      <TextField
        label="Terminal Adı *"
        placeholder="Terminal adını girin"
        value={name}
        onChangeText={setup.setSetupAddTerminalName}
        maxLength={MAX_NAME_LENGTH}
        textAlign="center"
        autoFocus
      />
    </DialogFrame>
  );
}

/** Returns true if the terminal was created. */
async function handleCreateTerminal(): Promise<boolean> {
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
  if (!result.success) {
    void showMessage('Hata', result.error || 'Terminal oluşturulamadı');
    return false;
  }
  void showMessage('Başarılı', 'Terminal başarıyla oluşturuldu.');
  void fetchTerminals(selectedBranch.id);
  return true;
}
