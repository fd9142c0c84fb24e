/*
 * Shows a dialog that creates an area from a single name. The text is kept in the store's
 * addRegionForm, and RecordDialog receives that form with a check and a save function. Saving
 * sends the name through the mutation and reports the outcome as a toast.
 */
import { useCreateRegionMutation } from '@/data/tables/layoutMutations';
import { OnlyField } from '@/ui/dialogs/OnlyField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2Table.addRegionForm);

/**
 * The check and the save both trim, so a name of spaces counts as empty and ' Teras ' is sent as
 * 'Teras'. Visibility is left to the wrapper.
 */
export const AddRegionModalInner = whileVisible(function AddRegionModal({ onHide }: { onHide: () => void }) {
  const creation = useCreateRegionMutation();
  return (
    <RecordDialog
      form="sheet"
      title="Alan Ekle"
      subtitle="Yeni alan ekleyebilirsiniz."
      dialogForm={addForm}
      findProblems={({ regionName }) => ({ regionName: !regionName.trim() && 'Alan adı boş bırakılamaz' })}
      onSave={({ regionName }) =>
        runWithToast(() => creation.mutateAsync({ name: regionName.trim() }), {
          success: 'Alan başarıyla eklendi',
          failure: 'Alan eklenirken bir hata oluştu',
        })
      }
      onHide={onHide}
    >
      {({ text, isWrong }) => (
        <OnlyField
          label="Alan Adı *"
          placeholder="Alan adı giriniz"
          maxLength={50}
          {...text('regionName')}
          error={isWrong('regionName') && 'Alan adı boş bırakılamaz.'}
        />
      )}
    </RecordDialog>
  );
});
