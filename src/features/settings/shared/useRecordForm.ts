import { useLayoutEffect, useRef } from 'react';

/**
 * Fills a dialog's form from its record. If a refetch changes the record, only the fields that the user has not
 * edited follow it: typed input stays, and a save does not restore outdated values.
 */
export function useRecordForm<Stored extends object, Form extends object>(
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
  getForm: () => Form,
  setFields: (fields: Partial<Form>) => void,
): void {
  const filled = useRef<Partial<Form>>(undefined);
  useLayoutEffect(() => {
    if (!record) return;
    const [previous, current, next] = [filled.current, getForm(), toForm(record)];
    const follows = ([field, value]: [string, unknown]) =>
      !previous ||
      textOf(current, field) === textOf(previous, field) ||
      // An edited list lacks the rows that the record has gained, and saving it would delete them.
      (Array.isArray(value) && textOf(next, field) !== textOf(previous, field));
    setFields(Object.fromEntries(Object.entries(next).filter(follows)) as Partial<Form>);
    filled.current = next;
  }, [record, toForm, getForm, setFields]);
}

const textOf = (form: object, field: string) => JSON.stringify(form[field as keyof typeof form]);
