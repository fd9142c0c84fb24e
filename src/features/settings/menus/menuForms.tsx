/*
 * Defines the dialogs for adding and editing a menu on top of the shared record dialog. Each is
 * bound to its own form in the `su1Menu` state, and both use the same check for problems. On
 * saving, the form is converted to a menu record before the page's `onSave` gets it, so the page
 * does not deal with form values.
 */
import type { Menu, NewMenu } from '@/data/catalogue/catalogueTypes';
import { queryKeys } from '@/data/queryKeys';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import type { FormFields } from '../shared/formFields';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { MenuForm } from '../store/ui1/menus';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { findMenuProblems, toChangedMenuRequest, toEnteredMenu, toMenuForm } from './menuRequests';

/**
 * Adding and editing keep separate forms, so a draft in one dialog does not turn up in the other.
 */
const addForm = dialogForm(useSettingsUI1Store, (state) => state.su1Menu.addForm);
const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1Menu.editForm);

/**
 * There is no switch for the active state here, because `toNewMenuRequest` makes each new menu
 * active.
 */
export const AddMenuModalInner = whileVisible(function AddMenuDialog({
  onSave,
  ...dialog
}: SaveDialogProps<NewMenu>) {
  return (
    <RecordDialog
      {...dialog}
      title="Menü Ekle"
      subtitle="Firmanıza ait yeni menüyü buradan ekleyebilirsiniz."
      maxWidth={460}
      dialogForm={addForm}
      findProblems={findMenuProblems}
      onSave={(form) => onSave(toEnteredMenu(form))}
    >
      {(fields) => (
        <>
          <NameField {...fields} />
          <OnlineSwitch {...fields} />
        </>
      )}
    </RecordDialog>
  );
});

/**
 * The menu is needed twice: to fill the form, and on saving to supply the id and branch that the
 * form lacks. While it is undefined the record is null, and the guard in `onSave` skips the page's
 * handler.
 */
export const EditMenuModalInner = whileVisible(function EditMenuDialog({
  menu,
  onSave,
  ...dialog
}: SaveDialogProps<Menu> & { menu: Menu | undefined }) {
  return (
    <RecordDialog
      {...dialog}
      title="Menü Düzenle"
      subtitle="Firmanıza ait menüyü buradan düzenleyebilirsiniz."
      maxWidth={460}
      dialogForm={editForm}
      record={menu ?? null}
      toForm={toMenuForm}
      queryKeys={[queryKeys.menus()]}
      findProblems={findMenuProblems}
      onSave={(form) => menu && onSave(toChangedMenuRequest(form, menu))}
    >
      {(fields) => (
        <>
          <NameField {...fields} />
          <SwitchRow
            title="Menü Aktif/Pasif"
            text="Bu menünün durumunu buradan değiştirebilirsiniz"
            {...fields.toggle('isActive')}
          />
          <OnlineSwitch {...fields} />
        </>
      )}
    </RecordDialog>
  );
});

/**
 * The limit of 50 characters is set on the input alone; `findMenuProblems` checks just for an
 * empty name. The props from `text('name')` are spread last, so they win over the ones written
 * here.
 */
const NameField = ({ text }: FormFields<MenuForm>) => (
  <TextField label="Menü Adı" placeholder="Menü adını giriniz" maxLength={50} {...text('name')} />
);

const OnlineSwitch = ({ toggle }: FormFields<MenuForm>) => (
  <SwitchRow
    title="Online Entegrasyonda Kullanılsın"
    text="Bu menü online sipariş entegrasyonlarında kullanılacaktır"
    {...toggle('useOnline')}
  />
);
