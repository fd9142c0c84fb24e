import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useCreatePrinterMutation, useUpdatePrinterMutation } from '@/data/printers/printerMutations';
import type { Printer } from '@/data/printers/printerTypes';
import { queryKeys } from '@/data/queryKeys';
import { useIsMounted } from '@/ui/useIsMounted';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { PrinterFields } from './PrinterFields';
import { checkPrinter, toPrinterForm, toPrinterRequest } from './printerForm';

interface DialogProps {
  onHide: () => void;
  /** Not called once the dialog has closed, since it would close a dialog that was opened later. */
  onSuccess: (printer: Printer) => void;
}

const store = useSettingsUI4Store.getState;
const getEditForm = () => store().su4EditPrinterForm;

export const AddPrinterModalInner = whileVisible(function AddPrinterDialog({
  onHide,
  onSuccess,
}: DialogProps) {
  const creation = useCreatePrinterMutation();
  const isMounted = useIsMounted();
  useLayoutEffect(() => store().resetSu4AddPrinterForm(), []);

  const create = async (request: Omit<Printer, 'id'>) => {
    const id = await creation.mutateAsync(request);
    if (!isMounted.current) return;
    onSuccess({ ...request, id });
    store().resetSu4AddPrinterForm();
  };
  const save = async () => {
    const form = store().su4AddPrinterForm;
    const { flags, problem } = checkPrinter(form);
    store().setSu4AddPrinterFormField(flags);
    if (problem) return getAlertService().warning(problem);
    return runWithToast(() => create(toPrinterRequest(form)), {
      success: 'Yazıcı başarıyla oluşturuldu.',
      failure: 'Yazıcı oluşturulurken bir hata oluştu.',
    });
  };
  return (
    <FormDialog
      title="Yazıcı Ekle"
      subtitle="Firmanıza ait yeni yazıcıyı buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      onSave={save}
      onHide={() => {
        store().resetSu4AddPrinterForm();
        onHide();
      }}
    >
      <PrinterFields mode="Add" />
    </FormDialog>
  );
});

export const EditPrinterModalInner = whileVisible(function EditPrinterDialog({
  printer,
  onHide,
  onSuccess,
}: DialogProps & { printer: Printer | undefined }) {
  const change = useUpdatePrinterMutation();
  const isMounted = useIsMounted();
  useRecordForm(
    queryKeys.printersSettings(),
    printer,
    toPrinterForm,
    getEditForm,
    store().setSu4EditPrinterFormField,
  );

  const update = async (request: Printer) => {
    await change.mutateAsync(request);
    if (isMounted.current) onSuccess({ ...printer, ...request });
  };
  const save = async () => {
    if (!printer?.id) return;
    const form = store().su4EditPrinterForm;
    const { flags, problem } = checkPrinter(form);
    store().setSu4EditPrinterFormField(flags);
    if (problem) return getAlertService().warning(problem);
    await runWithToast(() => update({ id: printer.id, ...toPrinterRequest(form) }), {
      success: 'Yazıcı başarıyla güncellendi.',
      failure: 'Yazıcı güncellenirken bir hata oluştu.',
    });
  };
  return (
    <FormDialog
      title="Yazıcı Düzenle"
      subtitle="Firmanıza ait yazıcıyı buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      confirmIcon="Save"
      onSave={save}
      onHide={() => {
        store().resetSu4EditPrinterForm();
        onHide();
      }}
    >
      <PrinterFields mode="Edit" />
    </FormDialog>
  );
});
