/**
 * The record as it was just read, for a write that sends all of its members: the listed copy may undo what another
 * till has saved.
 */
export function findStored<Item extends { id?: string | null }>(records: readonly Item[], id: string): Item {
  const record = records.find((item) => item.id === id);
  if (!record) throw new Error('Bu kayıt silinmiş.');
  return record;
}
