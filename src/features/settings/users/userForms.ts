/*
 * Connects the add and edit dialogs to their forms in the settings store. Each object extends the
 * generic form access with a reset and with mark, which turns the problems found by a check into
 * the store's error flags.
 */
import { dialogForm } from '../shared/dialogForm';
import type { Problems } from '../shared/formFields';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { UserAddForm, UserEditForm } from '../store/ui2/users';

const store = useSettingsUI2Store.getState;
/**
 * Each form has its own place in the state, while both share one set of error flags.
 */
const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2User.addForm);
const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2User.editForm);

// The resets remove the password and the PIN, however a dialog goes away.
export const addUserForm = {
  ...addForm,
  reset: store().resetUserSettAddForm,
  mark: (problems: Problems<UserAddForm>) => setErrors(addForm.get(), problems),
};
export const editUserForm = {
  ...editForm,
  reset: store().resetUserSettEditForm,
  mark: (problems: Problems<UserEditForm>) => setErrors(editForm.get(), problems),
};

/**
 * Accepts the problems of either form: the edit form has no password, and a missing member counts
 * as correct. A wrong email is split by its text, so "" sets email and "ali@" sets emailFormat.
 */
function setErrors({ email }: UserEditForm, problems: Problems<UserAddForm>) {
  const isWrong = (member: keyof UserAddForm) => problems[member] === true;
  store().setUserSettFormErrors({
    fullName: isWrong('fullName'),
    role: isWrong('selectedRoleId'),
    phone: isWrong('phoneNumber'),
    email: isWrong('email') && !email.trim(),
    emailFormat: isWrong('email') && email !== '',
    pinCode: isWrong('pinCode'),
    password: isWrong('password'),
    branches: isWrong('selectedBranchIds'),
  });
}
