import type { ZopStore } from '@/core/store/createZopStore';

/** Where the form of a dialog is kept while it is open. */
export interface DialogForm<Form> {
  get: () => Form;
  set: (fields: Partial<Form>) => void;
  /** Missing for a form that its page keeps. */
  reset?: () => void;
}

/** A form that is part of a settings store. `useForm` renders the component again when it changes. */
export interface StoredDialogForm<Form> extends DialogForm<Form> {
  useForm: () => Form;
}

export function dialogForm<State extends object, Form extends object>(
  store: ZopStore<State>,
  select: (state: State) => Form,
): StoredDialogForm<Form> {
  const set = (fields: Partial<Form>) => store.setState((draft) => void Object.assign(select(draft), fields));
  const initial = select(store.getInitialState());
  return {
    get: () => select(store.getState()),
    set,
    reset: () => set(initial),
    useForm: () => store(select),
  };
}
