import type { StoreSet } from './createZopStore';
import { type MemberSetters, type MemberTable, memberSetters } from './memberSetters';

type Flag<Slice> = { [Member in keyof Slice]: Slice[Member] extends boolean ? Member : never }[keyof Slice];

/** Builds the actions of one slice. Each action is one change, labelled with the store's prefix and `label`. */
export interface SliceTools<Slice> {
  /** A table of one-line actions: action name to the member it sets and its label. */
  setters<const Table extends MemberTable<Slice>>(table: Table): MemberSetters<Slice, Table>;
  /** Sets the named members together. Other members of the argument are ignored. */
  setAll<Member extends keyof Slice>(
    label: string,
    ...members: Member[]
  ): (values: Pick<Slice, Member>) => void;
  /** Like `setAll`, and resets the rest of the slice. */
  initialize<Member extends keyof Slice>(
    label: string,
    ...members: Member[]
  ): (values: Pick<Slice, Member>) => void;
  /** Sets one member of a record inside the slice. */
  setIn<Form extends keyof Slice, Member extends keyof Slice[Form]>(
    label: string,
    form: Form,
    member: Member,
  ): (value: Slice[Form][Member]) => void;
  /** Merges the argument into the slice. */
  merge(label: string): (part: Partial<Slice>) => void;
  /** Merges the argument into a record inside the slice. */
  mergeInto<Form extends keyof Slice>(label: string, form: Form): (part: Partial<Slice[Form]>) => void;
  flip(label: string, flag: Flag<Slice>): () => void;
  /** Resets the named members, or the whole slice if none is named. */
  reset(label: string, ...members: (keyof Slice)[]): () => void;
  /** Replaces the slice with what `build` makes of the arguments. */
  replace<Args extends unknown[]>(label: string, build: (...args: Args) => Slice): (...args: Args) => void;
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
    const defaults = initial[field];

    const edit: SliceTools<Slice>['edit'] =
      (label, recipe) =>
      (...args) =>
        set((draft) => void recipe(draft[field], ...args), false, `${prefix}/${label}`);

    const replace: SliceTools<Slice>['replace'] =
      (label, build) =>
      (...args) =>
        set((draft) => void Object.assign(draft, { [field]: build(...args) }), false, `${prefix}/${label}`);

    return {
      edit,
      replace,
      setters: (table) => memberSetters(set, prefix, field, table),
      setAll: (label, ...members) => edit(label, (slice, values) => assign(slice, pick(values, members))),
      initialize: (label, ...members) =>
        replace(label, (values) => ({ ...defaults, ...pick(values, members) })),
      setIn: (label, form, member) => edit(label, (slice, value) => assign(slice[form], { [member]: value })),
      merge: (label) => edit(label, (slice, part) => assign(slice, part)),
      mergeInto: (label, form) => edit(label, (slice, part) => assign(slice[form], part)),
      flip: (label, flag) => edit(label, (slice) => assign(slice, { [flag]: !slice[flag] })),
      reset: (label, ...members) =>
        members.length === 0
          ? replace(label, () => defaults)
          : edit(label, (slice) => assign(slice, pick(defaults, members))),
    };
  };
}

const assign = (record: unknown, part: unknown) => Object.assign(record as object, part);

const pick = <Source>(source: Source, members: (keyof Source)[]) =>
  Object.fromEntries(members.map((member) => [member, source[member]]));
