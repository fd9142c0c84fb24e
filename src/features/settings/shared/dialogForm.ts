import type { ZopStore } from '@/core/store/createZopStore';
import { firstProblem, type Problems } from './formFields';

/** Where a form is kept while it is edited. */
export interface RecordForm<Form> {
  get: () => Form;
  set: (fields: Partial<Form>) => void;
}

/** The form of a dialog. */
export interface DialogForm<Form> extends RecordForm<Form> {
  /** Renders the component again when the form changes. */
  useForm: () => Form;
  reset: () => void;
  /** Marks the fields that the last save has refused, for callers outside. */
  mark: (problems: Problems<Form>) => void;
}

/** A form that is a record of a settings store, or only the given members of one. */
export function dialogForm<State extends object, Form extends object>(
  store: ZopStore<State>,
  select: (state: State) => Form,
): DialogForm<Form>;
export function dialogForm<State extends object, Slice extends object, Member extends PropertyKey>(
  store: ZopStore<State>,
  select: (state: State) => Slice,
  members: readonly (Member & keyof Slice)[],
): DialogForm<Pick<Slice, Member & keyof Slice>>;
export function dialogForm<State extends object, Form extends object>(
  store: ZopStore<State>,
  select: (state: State) => Form,
  members?: readonly (keyof Form)[],
): DialogForm<Form> {
  const pick = (slice: Form) =>
    members ? (Object.fromEntries(members.map((member) => [member, slice[member]])) as Form) : slice;
  const get = () => pick(select(store.getState()));
  const set = (fields: Partial<Form>) => store.setState((draft) => void Object.assign(select(draft), fields));
  const initial = pick(select(store.getInitialState()));
  return {
    get,
    set,
    useForm: () => store(select),
    reset: () => set(initial),
    mark: (problems) => set(toFlags(get(), problems)),
  };
}

/** Some forms have a flag for the whole form, and some one for each field. */
function toFlags<Form extends object>(form: Form, problems: Problems<Form>) {
  const wrong = Object.keys(problems).filter((member) => firstProblem([problems[member as keyof Form]]));
  const flags = Object.keys(form).flatMap((flag) => {
    if (flag === 'formValid') return [[flag, wrong.length === 0]];
    return flag.endsWith('Error')
      ? [[flag, wrong.some((member) => member.startsWith(flag.slice(0, -5)))]]
      : [];
  });
  return Object.fromEntries(flags) as Partial<Form>;
}
