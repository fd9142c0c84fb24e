import type { QueryKey } from '@tanstack/react-query';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import type { StoredDialogForm } from './dialogForm';
import { FormDialog } from './FormDialog';
import { type FormFields, firstProblem, formFields, type Problems } from './formFields';
import { useRecordForm } from './useRecordForm';

/** A dialog that edits a record needs all three, one that adds a record none. */
type Edited<Form, Stored> =
  | {
      /** Null draws nothing. */
      record: Stored | null | undefined;
      toForm: (record: Stored) => Partial<Form>;
      queryKeys: readonly QueryKey[];
    }
  | { record?: undefined; toForm?: undefined; queryKeys?: undefined };

type Frame = Omit<ComponentProps<typeof FormDialog>, 'onSave' | 'children' | 'isBusy'>;

type RecordDialogProps<Form, Stored> = Frame &
  Edited<Form, Stored> & {
    dialogForm: StoredDialogForm<Form>;
    /** In the order of the fields: the user is told the first one, and all are marked. */
    findProblems: (form: Form) => Problems<Form>;
    /** Gets a form without problems. The dialog closes if this resolves to true. */
    onSave: (form: Form) => unknown;
    isSaving?: boolean;
    children: (fields: FormFields<Form>) => ReactNode;
  };

/** The dialog in which a record is added or edited. Wrap it in `whileVisible`. */
export function RecordDialog<Form extends object, Stored extends object>({
  dialogForm,
  record,
  toForm = NO_FIELDS,
  queryKeys = [],
  findProblems,
  onSave,
  isSaving,
  children,
  ...frame
}: RecordDialogProps<Form, Stored>) {
  useRecordForm(dialogForm, record, toForm, queryKeys);
  const form = dialogForm.useForm();
  const [isRefused, setRefused] = useState(false);

  const check = () => {
    const problems = findProblems(dialogForm.get());
    dialogForm.set(toFlags(dialogForm.get(), problems));
    return firstProblem(problems) ?? (hasUnreadable(dialogForm.get()) && UNREADABLE_AMOUNT);
  };
  const change = (fields: Partial<Form>) => {
    dialogForm.set(fields);
    if (isRefused) check();
  };
  const save = () => {
    const problem = check();
    setRefused(Boolean(problem));
    if (!problem) return onSave(dialogForm.get());
    if (problem !== true) getAlertService().warning(problem);
  };
  if (record === null) return null;
  return (
    <FormDialog cancelsWhileBusy {...frame} isBusy={isSaving} onSave={save}>
      {children(formFields(form, change, isRefused ? findProblems(form) : undefined))}
    </FormDialog>
  );
}

const NO_FIELDS = () => ({});

/** A `PriceField` stores NaN for a text that is no amount. */
const hasUnreadable = (value: unknown): boolean =>
  Number.isNaN(value) ||
  (typeof value === 'object' && value !== null && Object.values(value).some(hasUnreadable));

/** Callers outside read from some forms whether the last save was refused, and from some which field is wrong. */
function toFlags<Form extends object>(form: Form, problems: Problems<Form>) {
  const wrong = Object.keys(problems).filter((member) => firstProblem([problems[member as keyof Form]]));
  const flags = Object.keys(form).flatMap((flag) => {
    if (flag === 'formValid') return [[flag, wrong.length === 0]];
    if (flag === 'hasError') return [[flag, wrong.length > 0]];
    return flag.endsWith('Error')
      ? [[flag, wrong.some((member) => member.startsWith(flag.slice(0, -5)))]]
      : [];
  });
  return Object.fromEntries(flags) as Partial<Form>;
}
