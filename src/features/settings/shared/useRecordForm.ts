import type { QueryKey } from '@tanstack/react-query';
import { useLayoutEffect, useRef } from 'react';
import { mergeEdits } from '@/core/utils/mergeEdits';
import { useDialogRecord } from './editedRecord';

/**
 * Fills a dialog's form from its record, which `queryKey` reads again on opening and before each save. If that changes
 * the record, the form follows it but keeps what the user has edited. `listKeys` are read with it: the lists in which
 * another till may just have added what the record refers to.
 */
export function useRecordForm<Stored extends object, Form extends object>(
  queryKey: QueryKey | undefined,
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
  getForm: () => Form,
  setFields: (fields: Partial<Form>) => void,
  listKeys: readonly QueryKey[] = [],
) {
  useFollowingForm(record, toForm, getForm, setFields);
  return useDialogRecord(queryKey ? [queryKey, ...listKeys] : [], record);
}

/** The part of `useRecordForm` that does not need a dialog. */
export function useFollowingForm<Stored extends object, Form extends object>(
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
  getForm: () => Form,
  setFields: (fields: Partial<Form>) => void,
): void {
  const filled = useRef<Partial<Form>>(undefined);
  useLayoutEffect(() => {
    if (!record) return;
    const next = toForm(record);
    const current = getForm();
    const edited = Object.fromEntries(
      Object.keys(next).map((field) => [field, current[field as keyof Form]]),
    );
    setFields(filled.current ? mergeEdits(filled.current, edited as Partial<Form>, next) : next);
    filled.current = next;
  }, [record, toForm, getForm, setFields]);
}
