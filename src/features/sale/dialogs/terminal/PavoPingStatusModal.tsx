/*
 * Reports the result of a connection check to the terminal, with an icon, a message and the
 * response time. The message type picks one tone, which colours the icon, the badge and the button
 * alike.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { PavoPingStatusUI } from '@/features/payment/terminal/pavoTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { Badge } from '@/ui/feedback/Badge';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { RoundIcon } from './RoundIcon';

interface PavoPingStatusModalProps {
  visible: boolean;
  pingStatus: PavoPingStatusUI;
  onClose: () => void;
}

const LOOKS = {
  success: { icon: 'CheckCircle', tone: 'success' },
  warning: { icon: 'AlertTriangle', tone: 'warning' },
  error: { icon: 'XCircle', tone: 'danger' },
} as const;

function PavoPingStatusModalInner({ visible, pingStatus, onClose }: PavoPingStatusModalProps) {
  const { isTablet } = useDeviceType();
  const { showModal, message, messageType, responseTime } = pingStatus;
  // Both flags must be set: `visible` comes from the parent, `showModal` from the status itself.
  if (!visible || !showModal) return null;
  // A message type without an entry gets the warning look instead of failing on the destructuring.
  const { icon, tone } = LOOKS[messageType] ?? LOOKS.warning;
  const fill = { backgroundColor: colors[tone][700] };
  // The time appears only above zero and is rounded to whole milliseconds, so 12.6 reads "13 ms".
  // An empty message leaves out its text line.
  return (
    <DialogWindow
      title="Bağlantı Durumu"
      titleLines={1}
      maxWidth={isTablet ? 420 : 340}
      onClose={onClose}
      footer={<Button text="Tamam" onPress={onClose} style={[ns.flex1, fill]} />}
    >
      <View style={[ns.center, ns.gap3]}>
        <RoundIcon icon={icon} tone={tone} size={64} />
        {message ? (
          <AppText align="center" role="status">
            {message}
          </AppText>
        ) : null}
        {responseTime > 0 ? <Badge text={`${Math.round(responseTime)} ms`} tone={tone} /> : null}
      </View>
    </DialogWindow>
  );
}

export const PavoPingStatusModal = memo(PavoPingStatusModalInner);
