import { useRowKeys } from './useRowKeys';

type MembersWith<Form, Value> = {
  [Member in keyof Form]-?: Form[Member] extends Value ? Member : never;
}[keyof Form];
type RowOf<List> = List extends (infer Row extends object)[] ? Row : never;

/**
 * What is wrong with a form: the text for the user at each wrong member, or at each wrong row of a list. `true` only
 * marks the member.
 */
export type Problems<Form> = {
  [Member in keyof Form]?: string | boolean | Problems<RowOf<Form[Member]>>[];
};

export function firstProblem(problems: object): string | true | undefined {
  for (const problem of Object.values(problems)) {
    const found = typeof problem === 'object' && problem !== null ? firstProblem(problem) : problem;
    if (found) return found;
  }
}

/** Hands a field its value, its mark and its change together, so that none of them can be forgotten. */
export interface FormFields<Form> {
  form: Form;
  set: (fields: Partial<Form>) => void;
  problems: Problems<Form>;
  text: (member: MembersWith<Form, string>) => {
    value: string;
    error: boolean;
    onChangeText: (text: string) => void;
  };
  toggle: (member: MembersWith<Form, boolean>) => {
    value: boolean;
    onValueChange: (isOn: boolean) => void;
  };
  price: (member: MembersWith<Form, number>) => {
    price: number;
    error: boolean;
    onChangePrice: (price: number) => void;
  };
  /** For the other kinds of fields. */
  isWrong: (member: keyof Form) => boolean;
}

export function formFields<Form extends object>(
  form: Form,
  set: (fields: Partial<Form>) => void,
  problems: Problems<Form> = {},
): FormFields<Form> {
  const isWrong = (member: keyof Form) => Boolean(firstProblem([problems[member]]));
  const setter = (member: keyof Form) => (value: unknown) => set({ [member]: value } as Partial<Form>);
  return {
    form,
    set,
    problems,
    text: (member) => ({
      value: form[member] as string,
      error: isWrong(member),
      onChangeText: setter(member),
    }),
    toggle: (member) => ({ value: form[member] as boolean, onValueChange: setter(member) }),
    price: (member) => ({
      price: form[member] as number,
      error: isWrong(member),
      onChangePrice: setter(member),
    }),
    isWrong,
  };
}

/** The fields of each row of a list, with its React key. */
export function useFormRows<Form extends object, Member extends MembersWith<Form, object[]>>(
  { form, set, problems }: FormFields<Form>,
  member: Member,
) {
  type Row = RowOf<Form[Member]>;
  const rows = form[member] as (Row & { id?: string })[];
  // A row keeps its key when another till's rows come before it.
  const newRows = rows.flatMap((row, at) => (row.id ? [] : [at]));
  const { keys, removeKey } = useRowKeys(newRows.length);
  const setRows = (changed: Row[]) => set({ [member]: changed } as Partial<Form>);
  const found = problems[member];
  return {
    rows: rows.map((row, index) => ({
      key: row.id ?? keys[newRows.indexOf(index)],
      ...formFields<Row>(
        row,
        (fields) => setRows(rows.map((other, at) => (at === index ? { ...other, ...fields } : other))),
        Array.isArray(found) ? found[index] : undefined,
      ),
      remove: () => {
        if (!row.id) removeKey(newRows.indexOf(index));
        setRows(rows.filter((_, at) => at !== index));
      },
    })),
    add: (row: Row) => setRows([...rows, row]),
  };
}
