/*
 * Shows one employee's sales as an expandable card: the ticket count and total in the header, then
 * the products sold and a box with four counts. The open state belongs to the parent, and a press
 * is reported with the employee's index.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { EmployeeSales } from '@/data/reports/salesReportRecords';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { amountColumn, countColumn, PIECE_COLUMN, secondary, textColumn } from '../page/columns';
import { ExpandableTotalCard } from '../page/ExpandableTotalCard';
import { ReportCardInner } from '../page/ReportCardInner';
import { ValueRow } from '../page/ValueRow';

/**
 * Defined outside the component, so that the table gets the same array on every render.
 */
const COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ad', 'productName', 4),
  secondary(textColumn('Porsiyon', 'portionName', 4)),
  PIECE_COLUMN,
  amountColumn('Tutar', 'totalAmount'),
];

interface EmployeeCardProps {
  employee: EmployeeSales;
  /**
   * Passed back unchanged on a press, so it has to be the number by which the parent tracks open
   * cards.
   */
  employeeIndex: number;
  isExpanded: boolean;
  onToggle: (employeeIndex: number) => void;
}

/**
 * Missing counts are shown as 0, and the box with them is there even without products. The product
 * table is chosen with a conditional and not with &&, since a length of 0 would otherwise be
 * rendered itself, and React Native doesn't allow bare text or numbers outside a text element.
 */
export const EmployeeCardInner = memo(
  ({ employee, employeeIndex, isExpanded, onToggle }: EmployeeCardProps) => {
    const theme = useThemeTokens();
    return (
      <ExpandableTotalCard
        icon="User"
        name={employee.name}
        detail={`${employee.totalTicketCount ?? 0} adisyon`}
        amount={employee.totalAmount}
        isExpanded={isExpanded}
        onToggle={() => onToggle(employeeIndex)}
      >
        {employee.products?.length ? <ReportCardInner columns={COLUMNS} data={employee.products} /> : null}
        <View style={[ns.p3, ns.gap2, ns.rounded10, theme.bgScreen]}>
          <ValueRow label="İkram" value={employee.giftCount ?? 0} />
          <ValueRow label="İade" value={employee.returnedCount ?? 0} />
          <ValueRow label="Zayi" value={employee.wastedCount ?? 0} />
          <ValueRow label="İptal" value={employee.canceledCount ?? 0} />
        </View>
      </ExpandableTotalCard>
    );
  },
);
EmployeeCardInner.displayName = 'EmployeeCardInner';
