/*
 * Draws one held ticket as a card that can be pressed. The number falls back to the daily number
 * and then to a dash, and `||` passes over 0 and empty strings too. The amount of products is the
 * number of lines, not the sum of their quantities: one line of four teas counts as 1.
 */
import { View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { getLocalDate } from '@/core/utils/dates';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { DetailLine } from '../DetailLine';

export function PendingTicketRow({ ticket, onPress }: { ticket: Ticket; onPress: () => void }) {
  const tones = useTones();
  // Without a usable date a dash is shown. The parts are joined as they come, with no padding
  // added here.
  const created = getLocalDate(ticket.createdAt);
  return (
    <Card onPress={onPress} style={[ns.rowCenter, ns.gap3, ns.py3, ns.mb2]}>
      <View style={[ns.flex1, ns.gap0h]}>
        <AppText weight="semibold">Adisyon #{ticket.ticketNumber || ticket.dailyTicketNumber || '-'}</AppText>
        <AppText variant="detail">
          {created ? `${created.day}.${created.month} ${created.hour}:${created.minute}` : '-'}
        </AppText>
        <DetailLine icon="User" text={ticket.customerName} />
      </View>
      <View style={[ns.itemsEnd, ns.gap0h]}>
        <AppText variant="subtitle">{formatAmount(ticket.totalAmount)}₺</AppText>
        <AppText variant="detail">{ticket.products?.length ?? 0} ürün</AppText>
      </View>
      <Icon name="ChevronRight" size={20} color={tones.subtle} />
    </Card>
  );
}
