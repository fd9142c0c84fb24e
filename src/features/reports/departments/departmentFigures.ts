/*
 * Converts a department sales report, grouped by type, into a flat list of cards and a list of
 * summary figures. Both take their groups from one helper and their titles and colours from one
 * table, so a card and its type's figure match.
 */
import { ReportDepartmentType } from '@/data/reports/reportTypes';
import type {
  DepartmentSales,
  DepartmentSalesReport,
  DepartmentTypeSales,
} from '@/data/reports/salesReportRecords';
import { colors } from '@/ui/theme/tokens';
import { formatCurrency, sumOf } from '../page/columns';
import type { Figure } from '../page/DetailCardInner';
import { TINTS } from '../page/tints';

type TypeLook = Omit<Figure, 'value'>;

/**
 * The names must be members of ReportDepartmentType, because the lookup also uses them to get the
 * number.
 */
const TYPE_LOOKS: [keyof typeof ReportDepartmentType, TypeLook][] = [
  ['AlaCarte', { title: 'Restoran', icon: 'Home', ...TINTS.primary }],
  ['Package', { title: 'Paket', icon: 'Package', ...TINTS.info }],
  ['Takeaway', { title: 'Gel Al', icon: 'Truck', ...TINTS.success }],
  ['OnlineSystem', { title: 'Online', icon: 'Globe', ...TINTS.warning }],
];
/**
 * Covers any type not in the table.
 */
const OTHER_TYPE: TypeLook = { title: 'Diğer', icon: 'Layers', iconColor: colors.gray[500] };

export interface DepartmentCardEntry extends DepartmentSales {
  parentType: DepartmentTypeSales['departmentType'];
  /** Identifies the card among those of all groups. */
  flatIndex: number;
}

/** The type arrives as its number or as its exact name. */
export const findTypeLook = (type: DepartmentTypeSales['departmentType']): TypeLook =>
  TYPE_LOOKS.find(([name]) => type === name || type === ReportDepartmentType[name])?.[1] ?? OTHER_TYPE;

export function toDepartmentEntries(report: DepartmentSalesReport | null | undefined): DepartmentCardEntry[] {
  const groups = groupsOf(report);
  // The stride is at least as large as the largest group, so no two cards share an index. Usually
  // it is 100, and the fifth department of the second group gets 1 * 100 + 4 = 104. With a group
  // of 120 it becomes 120; at 100, the first group's index 100 would clash with the start of the
  // second.
  const stride = Math.max(100, ...groups.map((group) => group.departmentNames?.length ?? 0));
  return groups.flatMap((group, groupAt) =>
    (group.departmentNames ?? []).map((department, at) => ({
      ...department,
      parentType: group.departmentType,
      flatIndex: groupAt * stride + at,
    })),
  );
}

export function toDepartmentFigures(report: DepartmentSalesReport | null | undefined): Figure[] {
  const groups = groupsOf(report);
  return [
    { title: 'Toplam', icon: 'TrendingUp', value: formatCurrency(sumOf(groups, 'totalAmount')) },
    ...groups.map((group) => ({
      ...findTypeLook(group.departmentType),
      value: formatCurrency(group.totalAmount),
    })),
  ];
}

/**
 * Anything but an array counts as no groups.
 */
const groupsOf = (report: DepartmentSalesReport | null | undefined) =>
  Array.isArray(report?.departments) ? report.departments : [];
