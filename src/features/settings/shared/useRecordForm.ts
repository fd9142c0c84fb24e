import { notifyManager, type QueryKey } from '@tanstack/react-query';
import { useEffectEvent, useLayoutEffect, useReducer, useState } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { isSame, mergeEdits } from '@/core/utils/mergeEdits';
import type { RecordForm } from './dialogForm';

/** A form and the stored record that it edits. */
class EditedRecord<Form extends object> {
  /** The queries that hold the record and the lists it refers to. */
  queryKeys: readonly QueryKey[] = [];
  isFound = false;
  /** True after a save without a response. */
  mayBeSaved = false;
  /** True if the last read has found that a row which the user has edited was deleted. */
  private hasLostEdit = false;
  private isOpen = false;
  private form?: RecordForm<Form>;
  /** The form's members as the record has filled them. */
  private filled?: Partial<Form>;
  private waiting: (() => void)[] = [];

  constructor(private readonly render: () => void) {}

  /** Fills the form, or updates it but for what the user has edited. */
  follow(form: RecordForm<Form>, next: Partial<Form>) {
    if (this.form !== form || !this.filled) form.set(next);
    else if (!isSame(this.filled, next)) {
      const onLostEdit = () => {
        this.hasLostEdit = true;
      };
      const context = { mayBeStored: this.mayBeSaved, onLostEdit };
      form.set(mergeEdits(this.filled, this.pickFilled(form.get()), next, context));
    }
    this.form = form;
    this.filled = next;
  }

  /**
   * Call it before each save. A save replaces the whole record, so one that starts from an older copy would undo what
   * another till has saved. Resolves once the form holds the record as it is stored now. Rejects with a text for the
   * user if nothing may be saved.
   */
  read = async (): Promise<void> => {
    this.hasLostEdit = false;
    const reads = await Promise.allSettled(
      this.queryKeys.map((queryKey) =>
        queryClient.refetchQueries({ queryKey, type: 'active' }, { throwOnError: true }),
      ),
    );
    const failures = reads.filter(({ status }) => status === 'rejected').length;
    // The queries notify their components in a later task.
    await new Promise<void>((resolve) => notifyManager.schedule(() => this.afterRender(resolve)));
    if (!this.isOpen) throw new Error('Ekran kapatıldığı için değişiklikler kaydedilmedi.');
    // A deleted record cannot be read, but the list without it can.
    if ((!this.isFound || this.hasLostEdit) && failures < reads.length)
      throw new Error('Kaydedilmedi: değiştirdiğiniz kayıt silinmiş.');
    if (failures > 0) throw new Error('Kaydedilmedi: kaydın güncel hali okunamadı. Lütfen tekrar deneyin.');
  };

  /** For a form that stays open after a save: what was sent is no longer an edit. */
  markSaved = (sent: Form) => {
    this.filled = this.pickFilled(sent);
  };

  open() {
    this.isOpen = true;
    return () => {
      this.isOpen = false;
      this.finishRender();
    };
  }

  finishRender() {
    for (const resolve of this.waiting.splice(0)) resolve();
  }

  private afterRender(resolve: () => void) {
    this.waiting.push(resolve);
    if (this.isOpen) this.render();
    else this.finishRender();
  }

  private pickFilled(form: Form) {
    const members = Object.keys(this.filled ?? {}) as (keyof Form)[];
    return Object.fromEntries(members.map((member) => [member, form[member]])) as Partial<Form>;
  }
}

/** Keeps a form in step with the stored record that it edits. */
export function useRecordForm<Stored extends object, Form extends object>(
  form: RecordForm<Form>,
  record: Stored | null | undefined,
  toForm: (record: Stored) => Partial<Form>,
  queryKeys: readonly QueryKey[],
) {
  const [, render] = useReducer((count: number) => count + 1, 0);
  const [edited] = useState(() => new EditedRecord<Form>(render));
  const follow = useEffectEvent((stored: Stored) => edited.follow(form, toForm(stored)));
  useLayoutEffect(() => edited.open(), [edited]);
  useLayoutEffect(() => {
    if (record) follow(record);
  }, [record]);
  useLayoutEffect(() => {
    edited.queryKeys = queryKeys;
    edited.isFound = Boolean(record);
    edited.finishRender();
  });
  return edited;
}
