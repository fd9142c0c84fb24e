/*
 * Lists the sales of each employee as a card with product count, ticket count and amount, under a
 * line that gives the number of users. Missing counts fall back to 0, while the amount goes to
 * formatCurrency as it is. Stat draws one label above its value, and the styles let the three
 * share a row that may wrap.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EmployeeSales } from '@/data/reports/salesReportRecords';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { formatCurrency } from '../page/columns';
import { ReportSection } from '../page/ReportSection';
import { withPositions } from '../page/withPositions';

/**
 * A user without counts is still listed: three employees give "3 Kullanıcı" and three cards, even
 * if one of them sold nothing.
 */
export const UserSalesSection = memo(({ employees }: { employees: EmployeeSales[] }) => (
  <ReportSection title="Kullanıcı Bazlı Satışlar">
    <AppText variant="detail">{`${employees.length} Kullanıcı`}</AppText>
    {withPositions(employees).map(([employee, position]) => (
      <Card key={position} style={[ns.p2h, ns.gap2]}>
        <AppText weight="semibold">{employee.name}</AppText>
        <View style={styles.stats}>
          <Stat label="Ürün" value={employee.totalProductCount ?? 0} />
          <Stat label="Adisyon" value={employee.totalTicketCount ?? 0} />
          <Stat label="Toplam" value={formatCurrency(employee.totalAmount)} isAmount />
        </View>
      </Card>
    ))}
  </ReportSection>
));
UserSalesSection.displayName = 'UserSalesSection';

/**
 * isAmount changes both box and tone: a count grows from a basis of 56 and has a line on its
 * right, while the amount has no line and uses the accent tone.
 */
function Stat({ label, value, isAmount }: { label: string; value: string | number; isAmount?: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.itemsCenter, ns.gap0h, isAmount ? styles.amount : [styles.count, theme.borderDefault]]}>
      <AppText variant="caption">{label}</AppText>
      <AppText variant="detail" weight="bold" tone={isAmount ? 'accent' : 'default'}>
        {value}
      </AppText>
    </View>
  );
}

// Equal thirds, unless the amount needs more: it then takes room from the counts, or a line of its own.
const styles = StyleSheet.create({
  stats: { ...ns.rowWrap, justifyContent: 'center', rowGap: 6 },
  count: { flexGrow: 1, flexBasis: 56, borderRightWidth: 1 },
  amount: { minWidth: '33%', paddingLeft: 6 },
});
