/*
 * Shows the selected ticket in a draggable sheet: number, status and amount stay in the head,
 * while the details and the recall button scroll below. The sheet keeps no selection of its own
 * and reports closing through `onDismiss`.
 */
import { ScrollView, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import { AppText } from '@/ui/controls/AppText';
import { DialogTitle } from '@/ui/dialogs/DialogTitle';
import { DraggableSheet } from '@/ui/dialogs/DraggableSheet';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { RecallButton, type RecallProps } from './RecallButton';
import { StatusBadge } from './StatusBadge';
import { TicketDetailPanelInner } from './TicketDetailPanel';

export function TicketDetailBottomSheetInner({
  onDismiss,
  ...recall
}: RecallProps & { onDismiss: () => void }) {
  // Must stay above the early return, since React needs the same hooks in the same order on each
  // render.
  const theme = useThemeTokens();
  // Taken from `recall` and not from the parameter list, so that the spread to `RecallButton`
  // still contains it.
  const { ticket } = recall;
  // Clearing the ticket is enough to remove the sheet.
  if (!ticket) return null;
  return (
    <DraggableSheet label={`Adisyon ${ticket.number}`} onClose={onDismiss}>
      <View style={[ns.px4, ns.pb3, ns.gap1, ns.borderB, theme.borderDefault]}>
        <View style={[ns.rowCenter, ns.gap2]}>
          <Icon name="ScrollText" size={20} color={colors.primary[500]} />
          <View style={ns.flex1}>
            <DialogTitle text={`#${ticket.number}`} lines={1} />
          </View>
          <StatusBadge status={ticket.status} />
        </View>
        <AppText variant="headline" tone="accent">
          {formatLira(ticket.totalAmount)}
        </AppText>
      </View>
      <ScrollView
        bounces={false}
        overScrollMode="never"
        tabIndex={0}
        contentContainerStyle={[ns.p4, ns.gap4]}
      >
        <TicketDetailPanelInner ticket={ticket} />
        <RecallButton {...recall} />
      </ScrollView>
    </DraggableSheet>
  );
}
