/** Report rows have no ids and their names can repeat, so the position is the key. A missing list is empty. */
export const withPositions = <Row>(rows: readonly Row[] | null | undefined) =>
  (rows ?? []).map((row, position) => [row, position] as const);
