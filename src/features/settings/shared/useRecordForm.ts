import type { QueryKey } from '@tanstack/react-query';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isSame, mergeEdits } from '@/core/utils/mergeEdits';
import type { DialogForm } from './dialogForm';
import { useDialogRecord } from './editedRecord';

/**
 * Fills a dialog's form from the record that it edits. `queryKeys` are read again on opening and before each save: the
 * query of the record and those of the lists in which another till may just have added what the record refers to.
 */
export function useRecordForm<Stored extends object, Form extends object>(
  form: DialogForm<Form>,
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
  queryKeys: readonly QueryKey[],
) {
  useFreshForm(form.reset);
  useFollowingForm(form, record, toForm);
  return useDialogRecord(queryKeys, record);
}

/** Empties the form of a dialog when it opens, before anything fills it, and however it goes away. */
export const useFreshForm = (reset?: () => void) =>
  useLayoutEffect(() => {
    reset?.();
    return reset;
  }, [reset]);

/**
 * The form follows a record that has changed, but keeps what the user has edited. Returns a function for a form that
 * stays open after a save: what was sent is no longer an edit.
 */
export function useFollowingForm<Stored extends object, Form extends object>(
  form: DialogForm<Form>,
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
): (sent: Form) => void {
  const filled = useRef<Partial<Form>>(undefined);
  const pickFilled = (current: Form): Partial<Form> =>
    Object.fromEntries(
      Object.keys(filled.current ?? {}).map((field) => [field, current[field as keyof Form]]),
    ) as Partial<Form>;

  const follow = useEffectEvent((stored: Stored) => {
    const next = toForm(stored);
    if (!filled.current) form.set(next);
    else if (!isSame(filled.current, next)) {
      form.set(mergeEdits(filled.current, pickFilled(form.get()), next));
    }
    filled.current = next;
  });
  useLayoutEffect(() => {
    if (record) follow(record);
  }, [record]);
  return (sent) => {
    filled.current = pickFilled(sent);
  };
}
