import { useState } from 'react';

/**
 * React keys for rows that have no id. Call `removeKey` before a row is removed, so that the other rows keep what is
 * typed into them, such as a price that cannot be read.
 */
export function useRowKeys(rowCount: number) {
  const [keys] = useState<number[]>(() => []);
  while (keys.length < rowCount) keys.push((keys.at(-1) ?? 0) + 1);
  keys.length = rowCount;
  return { keys, removeKey: (index: number) => void keys.splice(index, 1) };
}
