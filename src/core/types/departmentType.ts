/** The sales channel of a department and of the tickets opened in it. */
export const DepartmentType = { None: 0, AlaCarte: 1, Package: 2, Takeaway: 3, OnlineSystem: 4 } as const;
export type DepartmentType = (typeof DepartmentType)[keyof typeof DepartmentType];

/** Records carry the type as its number or as its name. */
const TYPES_BY_NAME = new Map<string, DepartmentType>([
  ['AlaCarte', DepartmentType.AlaCarte],
  ['Package', DepartmentType.Package],
  ['Takeaway', DepartmentType.Takeaway],
  ['TakeAway', DepartmentType.Takeaway],
  ['OnlineSystem', DepartmentType.OnlineSystem],
]);

/** -1 for a name that no department type has. */
export const getDepartmentTypeFromString = (name: string): DepartmentType | -1 =>
  TYPES_BY_NAME.get(name) ?? -1;

export const normalizeDepartmentType = (type?: number | string | null): DepartmentType | undefined =>
  typeof type === 'string' ? TYPES_BY_NAME.get(type) : ((type ?? undefined) as DepartmentType | undefined);

export const getDepartmentType = (type?: number | string | null) => ({
  isAlaCarte: type === DepartmentType.AlaCarte || type === 'AlaCarte',
  isPackSaleScreen: type === DepartmentType.Package || type === 'Package',
});

/** Sold without a table. */
export const isPackageOrTakeaway = (type?: number | null): boolean =>
  type === DepartmentType.Package || type === DepartmentType.Takeaway;

export const isPackageDepartment = (type?: number | null): boolean => type === DepartmentType.Package;
