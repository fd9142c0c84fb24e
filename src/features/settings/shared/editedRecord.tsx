import { notifyManager, type QueryKey } from '@tanstack/react-query';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
} from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import { useCreation } from '@/ui/dialogs/repeatedCreation';

/** The stored record that an open dialog or page edits. */
class EditedRecord {
  /** The queries that hold the record and the lists it refers to; none in a dialog that only adds a record. */
  queryKeys: readonly QueryKey[] = [];
  isDeleted = false;
  isOpen = true;
  private reads: (() => void)[] = [];

  constructor(private readonly render: () => void) {}

  /** Reads the record again. Resolves once its form has followed it. Rejects with a text for the user. */
  async read(): Promise<void> {
    try {
      await Promise.all(
        this.queryKeys.map((queryKey) =>
          queryClient.refetchQueries({ queryKey, type: 'active' }, { throwOnError: true }),
        ),
      );
    } catch {
      throw new Error('Kaydedilmedi: kaydın güncel hali okunamadı. Lütfen tekrar deneyin.');
    }
    await new Promise<void>((resolve) => {
      // The queries notify their components in a later task.
      notifyManager.schedule(() => {
        this.reads.push(resolve);
        if (this.isOpen) this.render();
        else this.finishReads();
      });
    });
  }

  finishReads = () => {
    for (const finish of this.reads.splice(0)) finish();
  };

  close = () => {
    this.isOpen = false;
    this.finishReads();
  };
}

const EditedRecordContext = createContext<EditedRecord | null>(null);

/** Surrounds a dialog, and stays mounted if the dialog hides itself because its record has been deleted. */
export const EditedRecordProvider = ({ children }: { children: ReactNode }) => (
  <EditedRecordContext value={useEditedRecord()}>{children}</EditedRecordContext>
);

/** For a page that edits its record without a dialog: `read` it before each save. */
export function useEditedRecord(...queryKeys: QueryKey[]): EditedRecord {
  const [, render] = useReducer((count: number) => count + 1, 0);
  const [edited] = useState(() => new EditedRecord(render));
  useLayoutEffect(edited.finishReads);
  useLayoutEffect(() => edited.close, [edited]);
  useLayoutEffect(() => {
    if (queryKeys.length > 0) edited.queryKeys = queryKeys;
  });
  return edited;
}

/**
 * Reads the record again when the dialog opens and before each of its saves. A save replaces the whole record, so one
 * that starts from an older copy would undo what another till has saved.
 */
export function useDialogRecord(queryKeys: readonly QueryKey[], record: unknown): EditedRecord {
  const edited = useContext(EditedRecordContext);
  if (!edited) throw new Error('A dialog that edits a record must be wrapped in whileVisible');
  const wasFound = useRef(false);
  useLayoutEffect(() => {
    if (record) wasFound.current = true;
    edited.queryKeys = queryKeys;
    edited.isDeleted = wasFound.current && !record;
  });
  // A failure is reported by the save, which reads again.
  useEffect(() => void edited.read().catch(() => undefined), [edited]);
  return edited;
}

/**
 * Wraps a dialog's save. An edit runs on the record as it is stored now, and not at all if that cannot be read.
 * An addition that may have been carried out is repeated only after a question.
 */
export function useFreshSave(onSave: () => unknown): () => unknown {
  const edited = useContext(EditedRecordContext);
  // The read renders the dialog again, with a save that knows the new record.
  const newestSave = useRef(onSave);
  useLayoutEffect(() => {
    newestSave.current = onSave;
  });

  const readAndSave = async (record: EditedRecord) => {
    try {
      await record.read();
    } catch (error) {
      getAlertService().error((error as Error).message);
      return false;
    }
    if (record.isOpen && !record.isDeleted) return newestSave.current();
    if (record.isDeleted) getAlertService().error('Kaydedilmedi: bu kayıt silinmiş.');
    else getAlertService().warning('Pencere kapatıldığı için değişiklikler kaydedilmedi.');
    return false;
  };
  const create = useCreation(onSave);
  return () => (edited && edited.queryKeys.length > 0 ? readAndSave(edited) : create());
}
