/*
 * Shows the sum and the number of the listed tickets, then the recall button and the details of
 * the selected ticket, or a hint while none is selected. The recall props pass through to the
 * button unchanged, and their `ticket` also decides between details and hint.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { DetailCardInner } from '../page/DetailCardInner';
import { ValueRow } from '../page/ValueRow';
import { sumTickets } from './ticketList';
import { RecallButton, type RecallProps } from './views/RecallButton';
import { TicketDetailPanelInner } from './views/TicketDetailPanel';

/** The tablet's totals of the listed tickets, above the selected ticket. */
export function TicketSideColumn({ tickets, ...recall }: RecallProps & { tickets: ReportTicket[] }) {
  // Adds up the whole list, not the page on display. Selecting another ticket does not repeat the
  // addition as long as the same array comes in.
  const sum = useMemo(() => sumTickets(tickets), [tickets]);
  return (
    <View style={ns.gap2}>
      <DetailCardInner title="Adisyon" value={formatLira(sum)} icon="ScrollText" />
      <Card style={ns.p3}>
        <ValueRow label="Toplam Adisyon" value={tickets.length} />
      </Card>
      <RecallButton {...recall} />
      {recall.ticket ? (
        <Card style={ns.p2h}>
          <TicketDetailPanelInner ticket={recall.ticket} />
        </Card>
      ) : (
        <Card style={[ns.center, ns.gap3, ns.p6]}>
          <Icon name="ScrollText" size={32} color={colors.gray[400]} />
          <AppText variant="detail" align="center">
            Detaylarını görmek için bir adisyon seçin
          </AppText>
        </Card>
      )}
    </View>
  );
}
