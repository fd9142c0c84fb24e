import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { Menu, NewMenu } from '@/data/catalogue/catalogueTypes';
import { queryKeys } from '@/data/queryKeys';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, type SaveDialogProps, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import type { MenuForm } from '../store/ui1/menus';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { toChangedMenuRequest, toEnteredMenu } from './menuRequests';

const store = useSettingsUI1Store.getState;
const { setMenuSettAddFormField, resetMenuSettAddForm, setMenuSettEditFormField, resetMenuSettEditForm } =
  store();
const FORMS = {
  Add: { name: 'addForm', setFields: setMenuSettAddFormField, reset: resetMenuSettAddForm },
  Edit: { name: 'editForm', setFields: setMenuSettEditFormField, reset: resetMenuSettEditForm },
} as const;
const getEditForm = () => store().su1Menu.editForm;
const toEditForm = ({ name, isActive = false, useOnline = false }: Menu) => ({
  name,
  isActive,
  useOnline,
  formValid: true,
});

export const AddMenuModalInner = whileVisible(function AddMenuDialog({
  onSave,
  ...dialog
}: SaveDialogProps<NewMenu>) {
  useLayoutEffect(resetMenuSettAddForm, []);
  return (
    <MenuDialog
      {...dialog}
      kind="Add"
      title="Menü Ekle"
      subtitle="Firmanıza ait yeni menüyü buradan ekleyebilirsiniz."
      onSave={(form) => onSave(toEnteredMenu(form))}
    />
  );
});

export const EditMenuModalInner = whileVisible(function EditMenuDialog({
  menu,
  onSave,
  ...dialog
}: SaveDialogProps<Menu> & { menu: Menu | undefined }) {
  useRecordForm(queryKeys.menus(), menu, toEditForm, getEditForm, setMenuSettEditFormField);
  if (!menu) return null;
  return (
    <MenuDialog
      {...dialog}
      kind="Edit"
      title="Menü Düzenle"
      subtitle="Firmanıza ait menüyü buradan düzenleyebilirsiniz."
      onSave={(form) => onSave(toChangedMenuRequest(form, menu))}
    />
  );
});

interface MenuDialogProps extends SaveDialogProps<MenuForm> {
  kind: keyof typeof FORMS;
  title: string;
  subtitle: string;
}

function MenuDialog({ kind, title, subtitle, isSaving, onSave, onHide }: MenuDialogProps) {
  const { name: formName, setFields, reset } = FORMS[kind];
  const form = useSettingsUI1Store((state) => state.su1Menu[formName]);

  const save = () => {
    const entered = store().su1Menu[formName];
    const formValid = entered.name.trim() !== '';
    setFields({ formValid });
    return formValid ? onSave(entered) : getAlertService().warning('Menü adı zorunludur');
  };
  return (
    <FormDialog
      title={title}
      subtitle={subtitle}
      maxWidth={460}
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        reset();
        onHide();
      }}
    >
      <TextField
        label="Menü Adı"
        placeholder="Menü adını giriniz"
        maxLength={50}
        value={form.name}
        error={!form.formValid && !form.name.trim()}
        onChangeText={(name) => setFields(name.trim() ? { name, formValid: true } : { name })}
      />
      {kind === 'Edit' ? (
        <SwitchRow
          title="Menü Aktif/Pasif"
          text="Bu menünün durumunu buradan değiştirebilirsiniz"
          value={form.isActive}
          onValueChange={(isActive) => setFields({ isActive })}
        />
      ) : null}
      <SwitchRow
        title="Online Entegrasyonda Kullanılsın"
        text="Bu menü online sipariş entegrasyonlarında kullanılacaktır"
        value={form.useOnline}
        onValueChange={(useOnline) => setFields({ useOnline })}
      />
    </FormDialog>
  );
}
