/*
 * Shows product sales and category totals for one filter, each from its own request. Both results
 * are turned into tables, and the two queries are merged into one loading, error and retry state
 * for `ReportPage`. The page counts as empty only when both tables are missing.
 */
import { memo, useMemo } from 'react';
import { EmptyStateInner } from '../page/EmptyStateInner';
import { ReportCardInner, type ReportTable } from '../page/ReportCardInner';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { useCategorySalesReportQuery, useProductSalesReportQuery } from '../queries/reportQueries';
import { toCategoryTable, toProductTable } from './productSaleTables';

const SKELETON: PageSkeleton = { main: [[9, 36, 120]], summary: [[5, 36, 120]] };

export const ProductSaleReportPageInner = memo(
  ({ filter, isInitialized, isTablet = true, ...refresh }: PeriodPageProps) => {
    const products = useProductSalesReportQuery(filter, isInitialized);
    const categories = useCategorySalesReportQuery(filter, isInitialized);
    const queries = [products, categories];
    const productTable = useMemo(() => toProductTable(products.data), [products.data]);
    // The category table builds a new total row on each call, so the memo keeps its props
    // unchanged until new data arrives.
    const categoryTable = useMemo(() => toCategoryTable(categories.data), [categories.data]);
    // When just one table is missing, a tablet fills its place with a message and a phone leaves
    // it out.
    const block = (table: ReportTable | null, emptyMessage: string) =>
      table ? <ReportCardInner {...table} /> : isTablet && <EmptyStateInner message={emptyMessage} />;
    return (
      <ReportPage
        {...refresh}
        isTablet={isTablet}
        query={{
          isLoading: queries.some(({ isLoading }) => isLoading),
          isLoadingError: queries.some(({ isLoadingError }) => isLoadingError),
          // A retry reads both reports again, even if only one of them failed.
          refetch: () => queries.map(({ refetch }) => refetch()),
        }}
        skeleton={SKELETON}
        isEmpty={!productTable && !categoryTable}
        emptyMessage="Bu tarihe ait ürün satış verisi bulunamadı."
        phoneFirst="main"
        main={block(productTable, 'Ürün satış verisi bulunamadı.')}
        summary={block(categoryTable, 'Kategori verisi bulunamadı.')}
      />
    );
  },
);
ProductSaleReportPageInner.displayName = 'ProductSaleReportPageInner';
