import { TextField, type TextFieldProps } from '../controls/fields/TextField';
import { useDialogConfirm } from './DialogFrame';

/** For a dialog that asks for one text alone: it starts with the focus, and the return key confirms the dialog. */
export const OnlyField = (field: TextFieldProps) => (
  <TextField autoFocus returnKeyType="done" {...field} onSubmitEditing={useDialogConfirm()} />
);
