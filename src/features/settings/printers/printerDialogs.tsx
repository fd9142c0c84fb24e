/*
 * Dialogs for adding and editing a printer. Each gives `RecordDialog` its form state, the shared
 * checks and the printer fields; on saving, the form becomes a request, a mutation sends it and
 * `runWithToast` reports the outcome. The edit dialog also passes the existing printer and the
 * function that turns it into form values, and it shows the active switch.
 */
import { useCreatePrinterMutation, useUpdatePrinterMutation } from '@/data/printers/printerMutations';
import type { Printer } from '@/data/printers/printerTypes';
import { queryKeys } from '@/data/queryKeys';
import { useIsMounted } from '@/ui/useIsMounted';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { PrinterFields } from './PrinterFields';
import { findPrinterProblems, toPrinterForm, toPrinterRequest } from './printerForm';

interface DialogProps {
  onHide: () => void;
  /** Not called once the dialog has closed, since it would close a dialog that was opened later. */
  onSuccess: (printer: Printer) => void;
}

/**
 * The two dialogs use separate parts of the store, so text typed into one does not appear in the
 * other.
 */
const addForm = dialogForm(useSettingsUI4Store, (state) => state.su4AddPrinterForm);
const editForm = dialogForm(useSettingsUI4Store, (state) => state.su4EditPrinterForm);

export const AddPrinterModalInner = whileVisible(function AddPrinterDialog({
  onHide,
  onSuccess,
}: DialogProps) {
  const creation = useCreatePrinterMutation();
  const isMounted = useIsMounted();

  // The mutation returns the new id, which completes the request to the printer that `onSuccess`
  // expects.
  const create = async (request: Omit<Printer, 'id'>) => {
    const id = await creation.mutateAsync(request);
    // The printer has been created either way; a closed dialog only misses the callback. As the
    // call is part of `create`, an error thrown by `onSuccess` would count as a failed creation.
    if (isMounted()) onSuccess({ ...request, id });
  };
  return (
    <RecordDialog
      title="Yazıcı Ekle"
      subtitle="Firmanıza ait yeni yazıcıyı buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      cancelsWhileBusy={false}
      dialogForm={addForm}
      findProblems={findPrinterProblems}
      onSave={(form) =>
        runWithToast(() => create(toPrinterRequest(form)), {
          success: 'Yazıcı başarıyla oluşturuldu.',
          failure: 'Yazıcı oluşturulurken bir hata oluştu.',
        })
      }
      onHide={onHide}
    >
      {(fields) => <PrinterFields {...fields} />}
    </RecordDialog>
  );
});

/**
 * `printer` is undefined when nothing is selected or the printer has left the list.
 */
export const EditPrinterModalInner = whileVisible(function EditPrinterDialog({
  printer,
  onHide,
  onSuccess,
}: DialogProps & { printer: Printer | undefined }) {
  const change = useUpdatePrinterMutation();
  const isMounted = useIsMounted();

  const update = async (request: Printer) => {
    await change.mutateAsync(request);
    // The request is spread last, so the saved values win, while fields that the form does not
    // cover are kept from the old printer.
    if (isMounted()) onSuccess({ ...printer, ...request });
  };
  // Without a printer id `onSave` sends nothing and returns a falsy value. `toPrinterRequest`
  // leaves the id out, so it is added here from the printer being edited.
  return (
    <RecordDialog
      title="Yazıcı Düzenle"
      subtitle="Firmanıza ait yazıcıyı buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      confirmIcon="Save"
      cancelsWhileBusy={false}
      dialogForm={editForm}
      record={printer}
      toForm={toPrinterForm}
      queryKeys={[queryKeys.printersSettings()]}
      findProblems={findPrinterProblems}
      onSave={(form) =>
        printer?.id &&
        runWithToast(() => update({ id: printer.id, ...toPrinterRequest(form) }), {
          success: 'Yazıcı başarıyla güncellendi.',
          failure: 'Yazıcı güncellenirken bir hata oluştu.',
        })
      }
      onHide={onHide}
    >
      {(fields) => <PrinterFields {...fields} hasStatus />}
    </RecordDialog>
  );
});
