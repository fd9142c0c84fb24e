import type { ComponentType } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import type { FramedPageProps } from '../reportPageProps';
import { ReportIndex } from './reportMenu';

interface ReportPage {
  Page: ComponentType<FramedPageProps>;
  /** On tablets the page has its own scroll areas and gets the refresh props. */
  scrollsItself: boolean;
}

type LoadPage = () => Promise<ComponentType<FramedPageProps>>;

export const selfScrolling = (load: LoadPage): ReportPage => ({
  Page: lateComponent(load),
  scrollsItself: true,
});
export const scrolledByFrame = (load: LoadPage): ReportPage => ({
  Page: lateComponent(load),
  scrollsItself: false,
});

/** Each page's code loads when it is first shown: `selfScrolling(async () => (await import('…')).Page)`. */
export const PAGES_BY_INDEX: Record<number, ReportPage | undefined> = {
  // scrolledByFrame
  [ReportIndex.General]: undefined,

  // selfScrolling
  [ReportIndex.EndOfDay]: undefined,

  // selfScrolling
  [ReportIndex.ProductSale]: undefined,

  // scrolledByFrame
  [ReportIndex.ProductState]: undefined,

  // selfScrolling
  [ReportIndex.Employee]: undefined,

  // selfScrolling
  [ReportIndex.Department]: undefined,

  // selfScrolling
  [ReportIndex.Case]: undefined,

  // selfScrolling
  [ReportIndex.Ticket]: undefined,

  // scrolledByFrame
  [ReportIndex.CustomerReceivable]: undefined,

  // selfScrolling
  [ReportIndex.Branches]: undefined,
};
