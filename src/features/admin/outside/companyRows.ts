import type { AdminCompany, CompanyPreRegistration } from '@/data/admin/outside/adminTypes';

type Choice = string | null | undefined;

/**
 * `segment` is "Real", "NotOnboarded" or a company type. The sorts are "name_asc" or "name_desc", and
 * "date_asc" or "date_desc".
 */
export type Arrangement = [segment?: Choice, alphaSort?: Choice, dateSort?: Choice];

/** How to read the rows of one list. */
interface RowKind<Row> {
  name(row: Row): string | undefined;
  type(row: Row): string | undefined;
  searched(row: Row): unknown[];
}

export const COMPANY: RowKind<AdminCompany> = {
  name: (row) => row.name,
  type: (row) => row.type,
  searched: (row) => [
    row.name,
    row.type,
    ...(row.branches ?? []).flatMap((branch) => [
      branch.name,
      branch.email,
      branch.phoneNumber,
      branch.address,
    ]),
  ],
};

export const PRE_REGISTRATION: RowKind<CompanyPreRegistration> = {
  name: (row) => row.companyName || row.fullName,
  type: (row) => row.companyType,
  searched: (row) => [row.companyName, row.fullName, row.email, row.phoneNumber],
};

export function searchRows<Row>(rows: Row[], kind: RowKind<Row>, searchText: string): Row[] {
  const wanted = searchText.toLowerCase().trim();
  const matches = (field: unknown) => typeof field === 'string' && field.toLowerCase().includes(wanted);
  return rows.filter((row) => kind.searched(row).some(matches));
}

/** Filters by the segment, then sorts by date, and rows of the same date by name. */
export function arrangeRows<Row extends { isOnboarded?: boolean; createdDate?: string }>(
  rows: Row[],
  kind: RowKind<Row>,
  [segment, alphaSort, dateSort]: Arrangement,
): Row[] {
  const isInSegment = (row: Row) => {
    if (segment === 'Real') return kind.type(row) !== 'Demo';
    if (segment === 'NotOnboarded') return !row.isOnboarded;
    return !segment || kind.type(row) === segment;
  };
  const nameOf = (row: Row) => (kind.name(row) ?? '').toLowerCase();
  // An unreadable date counts as missing.
  const timeOf = (row: Row) => Date.parse(row.createdDate ?? '') || 0;
  const [byName, byDate] = [directionOf(alphaSort, 'name'), directionOf(dateSort, 'date')];

  return rows
    .filter(isInSegment)
    .sort(
      (one, other) =>
        byDate * (timeOf(one) - timeOf(other)) ||
        (byName && byName * nameOf(one).localeCompare(nameOf(other), 'tr')),
    );
}

function directionOf(sort: Choice, key: string): number {
  if (sort === `${key}_asc`) return 1;
  return sort === `${key}_desc` ? -1 : 0;
}
