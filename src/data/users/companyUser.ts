/**
 * Brings the branches of a user into one form, a list of distinct ids. `withBranchIds` reads three
 * fields in a fixed order and takes the first that yields an id, so the fields are never merged.
 */
export interface UserResponse {
  id: string;
  fullName?: string;
  email?: string;
  phoneNumber?: string;
  pinCode?: string;
  roleId?: string;
  /** Each of these three may be a list of ids or records, a JSON text or a comma-separated text. */
  branches?: unknown;
  branchIds?: unknown;
  authorizedBranchIds?: unknown;
}

export interface CompanyUser extends UserResponse {
  branches: string[];
}

export function withBranchIds(user: UserResponse): CompanyUser {
  const lists = [user.branches, user.branchIds, user.authorizedBranchIds].map(toIds);
  return { ...user, branches: lists.find((ids) => ids.length > 0) ?? [] };
}

function toIds(value: unknown): string[] {
  if (Array.isArray(value)) {
    const ids = value.map((entry): unknown => (typeof entry === 'string' ? entry : entry?.id));
    return [...new Set(ids.filter((id): id is string => typeof id === 'string' && id.trim() !== ''))];
  }
  if (typeof value !== 'string') return [];
  // Plain text comes back as an array: "b1 , b2,b1," splits into b1, b2, b1 and an empty entry,
  // which leaves b1 and b2.
  if (!value.trim().startsWith('[')) return toIds(value.split(',').map((id) => id.trim()));
  try {
    return toIds(JSON.parse(value));
  } catch {
    return [];
  }
}
