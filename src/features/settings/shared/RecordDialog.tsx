import type { QueryKey } from '@tanstack/react-query';
import { type ComponentProps, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { useCreation } from '@/ui/dialogs/repeatedCreation';
import type { DialogForm } from './dialogForm';
import { FormTabs, type FormTabsProps } from './FormTabs';
import { type FormFields, firstProblem, formFields, type Problems } from './formFields';
import { useRecordForm } from './useRecordForm';

/** The props of a dialog that leaves the request to its page. */
export interface SaveDialogProps<Saved> {
  /** The dialog closes if this resolves to true. */
  onSave: (saved: Saved) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

/** A dialog that edits a record needs all three, one that adds a record none. */
type Edited<Form, Stored> =
  | {
      /** Missing until it is known, and once it has been deleted. */
      record: Stored | null | undefined;
      toForm: (record: Stored) => Partial<Form>;
      /** The queries that hold the record and the lists it refers to. */
      queryKeys: readonly QueryKey[];
    }
  | { record?: undefined; toForm?: undefined; queryKeys?: undefined };

type Frame = Omit<ComponentProps<typeof DialogFrame>, 'onConfirm' | 'onClose' | 'children' | 'isBusy'>;

type RecordDialogProps<Form, Stored> = Frame &
  Edited<Form, Stored> &
  SaveDialogProps<Form> & {
    dialogForm: DialogForm<Form>;
    /** In the order of the fields: the message shows the first one, and all are marked. */
    findProblems?: (form: Form) => Problems<Form>;
    problemLevel?: 'warning' | 'error';
    /** Awaited before an edited form is checked, such as a request that fills in a field. */
    beforeSave?: () => Promise<unknown>;
    /** `tabOf` names the tab that shows a member, which a refused save opens. */
    tabs?: FormTabsProps & { tabOf: (member: keyof Form) => number };
    children: (fields: FormFields<Form>) => ReactNode;
  };

/**
 * The dialog in which a record is added or edited. Wrap it in `whileVisible`. `onSave` gets a form without problems,
 * in which the record is as it is stored now, but for what the user has edited.
 */
export function RecordDialog<Form extends object, Stored extends object>({
  dialogForm,
  record,
  toForm = NO_FIELDS,
  queryKeys = NO_KEYS,
  findProblems = NO_FIELDS,
  problemLevel = 'warning',
  beforeSave,
  tabs,
  onSave,
  onHide,
  isSaving,
  children,
  ...frame
}: RecordDialogProps<Form, Stored>) {
  useLayoutEffect(() => {
    dialogForm.reset();
    return dialogForm.reset;
  }, [dialogForm]);
  const edited = useRecordForm(dialogForm, record, toForm, queryKeys);
  // A failure is reported by the save, which reads again.
  useEffect(() => void edited.read().catch(() => undefined), [edited]);
  const form = dialogForm.useForm();
  const [isRefused, setRefused] = useState(false);

  const change = (fields: Partial<Form>) => {
    dialogForm.set(fields);
    if (isRefused) dialogForm.mark(findProblems(dialogForm.get()));
  };
  const checkAndSave = () => {
    const entered = dialogForm.get();
    const problems = findProblems(entered);
    const first = findFirst(entered, problems);
    dialogForm.mark(problems);
    setRefused(Boolean(first));
    if (!first) return onSave(entered);
    const [member, text] = first;
    tabs?.onOpen(tabs.tabOf(member));
    if (typeof text === 'string') getAlertService()[problemLevel](text);
  };
  // The read renders the dialog again, with a save that knows the new record.
  const newestSave = useRef(checkAndSave);
  useLayoutEffect(() => {
    newestSave.current = checkAndSave;
  });
  const readAndSave = async () => {
    try {
      await beforeSave?.();
      await edited.read();
    } catch (error) {
      return getAlertService().error((error as Error).message);
    }
    const result = await newestSave.current();
    edited.mayBeSaved ||= result === null;
    return result;
  };
  const create = useCreation(checkAndSave);

  const fields = children(formFields(form, change, isRefused ? findProblems(form) : undefined));
  return (
    <DialogFrame
      busyText="Kaydediliyor..."
      closesOnBackdrop={frame.form !== 'sheet'}
      closesWhileBusy
      cancelsWhileBusy
      scrolls={!tabs}
      {...frame}
      isBusy={isSaving}
      onConfirm={queryKeys.length > 0 ? readAndSave : create}
      onClose={onHide}
    >
      {tabs ? <FormTabs {...tabs}>{fields}</FormTabs> : fields}
    </DialogFrame>
  );
}

const NO_FIELDS = () => ({});
const NO_KEYS: QueryKey[] = [];

/** The first wrong member of a form, with the text for the user. */
function findFirst<Form extends object>(form: Form, problems: Problems<Form>) {
  const texts = [
    ...Object.entries(problems).map(([member, problem]) => [member, firstProblem([problem])]),
    ...Object.entries(form).map(([member, value]) => [member, hasUnreadable(value) && UNREADABLE_AMOUNT]),
  ];
  return texts.find(([, text]) => text) as [member: keyof Form, text: string | true] | undefined;
}

/** A `PriceField` stores NaN for a text that is no amount. */
const hasUnreadable = (value: unknown): boolean =>
  Number.isNaN(value) ||
  (typeof value === 'object' && value !== null && Object.values(value).some(hasUnreadable));
