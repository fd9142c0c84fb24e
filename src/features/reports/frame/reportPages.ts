/*
 * Maps report indexes to their page components and records how those pages scroll. An entry pairs
 * a loader, wrapped by `lateComponent`, with a flag telling the frame whether the page scrolls
 * itself. The record is keyed by the whole enum, so a new report index does not compile until it
 * has a page here.
 */
import type { ComponentType } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import type { FramedPageProps } from '../reportPageProps';
import { ReportIndex } from './reportMenu';

/**
 * Build entries with the two helpers below, so that the loader and the scroll flag are chosen
 * together.
 */
interface ReportPage {
  Page: ComponentType<FramedPageProps>;
  /** On tablets the page has its own scroll areas and gets the refresh props. */
  scrollsItself: boolean;
}

/**
 * Must resolve to the component itself rather than to the module, which is why the loaders pick
 * `default` or a named export after the import.
 */
type LoadPage = () => Promise<ComponentType<FramedPageProps>>;

/**
 * Runs once per entry while the module loads, so `Page` keeps one identity. Wrapping the loader
 * during a render would give React a new component type and remount the page, losing its local
 * state.
 */
export const selfScrolling = (load: LoadPage): ReportPage => ({
  Page: lateComponent(load),
  scrollsItself: true,
});
/**
 * For pages without scroll areas of their own on tablets, which leave scrolling to the frame
 * around them.
 */
export const scrolledByFrame = (load: LoadPage): ReportPage => ({
  Page: lateComponent(load),
  scrollsItself: false,
});

/** Each page's code loads when it is first shown: `selfScrolling(async () => (await import('…')).Page)`. */
export const PAGES_BY_INDEX: Record<ReportIndex, ReportPage> = {
  [ReportIndex.General]: scrolledByFrame(
    async () => (await import('../dashboard/GeneralReportPage')).default,
  ),

  [ReportIndex.EndOfDay]: selfScrolling(async () => (await import('../endOfDay/EndOfDayReportPage')).default),

  [ReportIndex.ProductSale]: selfScrolling(
    async () => (await import('../products/ProductSaleReportPage')).ProductSaleReportPageInner,
  ),

  [ReportIndex.ProductState]: scrolledByFrame(
    async () => (await import('../products/VoidGiftReportPage')).VoidGiftReportPageInner,
  ),

  [ReportIndex.Employee]: selfScrolling(
    async () => (await import('../employees/EmployeeReportPage')).EmployeeReportPageInner,
  ),

  [ReportIndex.Department]: selfScrolling(
    async () => (await import('../departments/DepartmentReportPage')).DepartmentReportPageInner,
  ),

  [ReportIndex.Case]: selfScrolling(async () => (await import('../cash/CaseReportPage')).CaseReportPageInner),

  [ReportIndex.Ticket]: selfScrolling(
    async () => (await import('../tickets/TicketDetailReportPage')).TicketDetailReportPageInner,
  ),

  [ReportIndex.CustomerReceivable]: scrolledByFrame(
    async () =>
      (await import('../receivables/CustomerReceivableReportPage')).CustomerReceivableReportPageInner,
  ),

  [ReportIndex.Branches]: selfScrolling(async () => (await import('../branches/BranchReportsPage')).default),
};
