/*
 * Shows one department as an expandable card with its total, and its products in a table once
 * opened. The parent owns the open state, and the card reports a press with its flat index.
 */
import { memo } from 'react';
import { amountColumn, countColumn, PIECE_COLUMN, textColumn } from '../page/columns';
import { ExpandableTotalCard } from '../page/ExpandableTotalCard';
import { ReportCardInner } from '../page/ReportCardInner';
import { type DepartmentCardEntry, findTypeLook } from './departmentFigures';

const COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ürün', 'productName', 4),
  PIECE_COLUMN,
  amountColumn('Tutar', 'totalAmount'),
];

interface DepartmentCardProps {
  entry: DepartmentCardEntry;
  isExpanded: boolean;
  /**
   * Receives the index across all groups, not the place within one group.
   */
  onToggle: (flatIndex: number) => void;
}

export const DepartmentCardInner = memo(({ entry, isExpanded, onToggle }: DepartmentCardProps) => {
  const type = findTypeLook(entry.parentType);
  // Missing products count as none, so the detail line reads "0 ürün" and no table is created.
  const products = entry.products ?? [];
  return (
    <ExpandableTotalCard
      icon="Layers"
      iconColor={type.iconColor}
      name={entry.departmentName}
      detail={`${type.title} - ${products.length} ürün`}
      amount={entry.totalAmount}
      isExpanded={isExpanded}
      onToggle={() => onToggle(entry.flatIndex)}
    >
      {products.length > 0 && <ReportCardInner columns={COLUMNS} data={products} />}
    </ExpandableTotalCard>
  );
});
DepartmentCardInner.displayName = 'DepartmentCardInner';
