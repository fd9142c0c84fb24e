import type { StoreSet } from './createZopStore';
import { type MemberSetters, type MemberTable, memberSetters } from './memberSetters';

/** Builds the actions of one slice. Each action is one change, labelled with the store's prefix and `label`. */
export interface SliceTools<Slice> {
  /** A table of one-line actions: action name to the member it sets and its label. */
  setters<const Table extends MemberTable<Slice>>(table: Table): MemberSetters<Slice, Table>;
  /** Merges the argument into the slice. */
  merge(label: string): (part: Partial<Slice>) => void;
  /** Sets the named members together. Other members of the argument are ignored. */
  setAll<Member extends keyof Slice>(
    label: string,
    ...members: Member[]
  ): (values: Pick<Slice, Member>) => void;
  /** Merges the argument into a record inside the slice. */
  mergeInto<Form extends keyof Slice>(label: string, form: Form): (part: Partial<Slice[Form]>) => void;
  /** Resets the named members, or the whole slice if none is named. */
  reset(label: string, ...members: (keyof Slice)[]): () => void;
  /** Any other change. The recipe edits a draft, so the records it leaves alone keep their identity. */
  edit<Args extends unknown[]>(
    label: string,
    recipe: (slice: Slice, ...args: Args) => unknown,
  ): (...args: Args) => void;
}

/** For stores whose fields are records ("slices"). Returns a function that gives the tools of one slice. */
export function sliceTools<Fields extends object>(set: StoreSet<Fields>, prefix: string, initial: Fields) {
  return <Field extends keyof Fields & string>(field: Field): SliceTools<Fields[Field]> => {
    type Slice = Fields[Field];

    const edit: SliceTools<Slice>['edit'] =
      (label, recipe) =>
      (...args) =>
        set((draft) => void recipe(draft[field], ...args), false, `${prefix}/${label}`);

    return {
      edit,
      setters: (table) => memberSetters(set, prefix, field, table),
      merge: (label) => edit(label, (slice, part) => Object.assign(slice as object, part)),
      mergeInto: (label, form) => edit(label, (slice, part) => Object.assign(slice[form] as object, part)),
      setAll: (label, ...members) =>
        edit(label, (slice, values) => {
          for (const member of members) slice[member] = values[member];
        }),
      reset:
        (label, ...members) =>
        () =>
          set(
            (draft) => {
              if (members.length === 0) draft[field] = initial[field];
              for (const member of members) draft[field][member] = initial[field][member];
            },
            false,
            `${prefix}/${label}`,
          ),
    };
  };
}
