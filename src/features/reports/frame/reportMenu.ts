/*
 * Defines the reports and the menus that lead to them. One list holds index, label, icon and
 * button role for the reports; the phone menu and the titles are both derived from it when the
 * module loads. A change to an entry therefore reaches all three, except where the phone overrides
 * replace a field.
 */
import { ButtonRole } from '@/core/session/rights/permissions';
import type { IconName } from '@/ui/icons/iconNames';

/**
 * The numbers are keys for titles, phone overrides and pages, not positions: 9 is unused, and
 * Branches is 10 although it comes second in the menu.
 */
export enum ReportIndex {
  General = 0,
  EndOfDay = 1,
  ProductSale = 2,
  ProductState = 3,
  Employee = 4,
  Department = 5,
  Case = 6,
  Ticket = 7,
  CustomerReceivable = 8,
  Branches = 10,
}

export interface ReportMenuItem {
  index: ReportIndex;
  label: string;
  icon: IconName;
  buttonRole: ButtonRole;
}

const item = (index: ReportIndex, label: string, icon: IconName, buttonRole: ButtonRole): ReportMenuItem => ({
  index,
  label,
  icon,
  buttonRole,
});

export const REPORT_MENU_ITEMS = [
  item(ReportIndex.General, 'Genel Raporlar', 'ChartBar', ButtonRole.GeneralReport),
  item(ReportIndex.Branches, 'Şube Raporları', 'Home', ButtonRole.BranchReports),
  item(ReportIndex.EndOfDay, 'Gün Sonu Raporu', 'Moon', ButtonRole.EndOfDayReport),
  item(ReportIndex.ProductSale, 'Ürün Satış Raporu', 'Package', ButtonRole.ProductSaleReport),
  item(ReportIndex.ProductState, 'Ürün Durum Raporu', 'Gift', ButtonRole.ProductStateReport),
  item(ReportIndex.Employee, 'Personel Raporu', 'User', ButtonRole.EmployeeReport),
  item(ReportIndex.Department, 'Departman Raporu', 'Layers', ButtonRole.DepartmentReport),
  item(ReportIndex.Case, 'Kasa Raporu', 'Banknote', ButtonRole.CaseReport),
  item(ReportIndex.Ticket, 'Adisyon Raporu', 'Receipt', ButtonRole.TicketReport),
  item(
    ReportIndex.CustomerReceivable,
    'Alacak/Borçlu Bakiye Raporu',
    'Wallet',
    ButtonRole.CustomerReceivableReport,
  ),
];

/**
 * Holds just the fields that differ on phones; the rest comes from the main list.
 */
const ON_PHONES: Record<number, Partial<ReportMenuItem>> = {
  [ReportIndex.General]: { icon: 'BarChart3' },
  [ReportIndex.Branches]: { label: 'Sube Raporlari', icon: 'HomeIcon' },
  [ReportIndex.Ticket]: { icon: 'ScrollText' },
  [ReportIndex.CustomerReceivable]: { label: 'Alacak/Borçlu Bakiye' },
};

/**
 * The override is spread last so that it wins. An index without one spreads undefined, which adds
 * nothing.
 */
export const MOBILE_REPORT_MENU_ITEMS = REPORT_MENU_ITEMS.map((entry) => ({
  ...entry,
  ...ON_PHONES[entry.index],
}));

/**
 * Built from the main list, so index 10 gives 'Şube Raporları' and not the phone label 'Sube
 * Raporlari'.
 */
export const REPORT_TITLES: Record<number, string> = Object.fromEntries(
  REPORT_MENU_ITEMS.map(({ index, label }) => [index, label]),
);

/** The branch comparison brings its own period selector, branch filter and date range sheet. */
export const hasOwnFilters = (index: number) => index === ReportIndex.Branches;
