/** The key of a matrix cell. The order of the ids matters. */
export const pairKey = (firstId: string, secondId: string) => `${firstId}_${secondId}`;

export type CellFlags = Record<string, boolean>;

/** Edits a draft. A missing cell counts as false. */
export function toggleCell(cells: CellFlags, firstId: string, secondId: string): void {
  const key = pairKey(firstId, secondId);
  cells[key] = !cells[key];
}
