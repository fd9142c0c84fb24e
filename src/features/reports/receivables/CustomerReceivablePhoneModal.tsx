/*
 * Lists the phone numbers of one customer in a dialog and reports the pressed one. It holds no
 * state: the owner decides through `visible` whether it is shown and does the calling and closing
 * in its callbacks.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/atomicStyles';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { withPositions } from '../page/withPositions';

interface PhoneModalProps {
  visible: boolean;
  /**
   * Cards are keyed by position and not by number, so the same number may occur twice. Positions
   * start at 0 and the captions at 1.
   */
  phones: string[];
  customerName: string;
  /**
   * Used by both the window and the footer button. A press on the backdrop doesn't close the
   * dialog.
   */
  onClose: () => void;
  /**
   * Gets the number exactly as listed. Pressing a card doesn't close the dialog by itself.
   */
  onCallPhone: (phone: string) => void;
}

export const CustomerReceivablePhoneModalInner = memo(function CustomerReceivablePhoneModal({
  visible,
  phones,
  customerName,
  onClose,
  onCallPhone,
}: PhoneModalProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // This return has to stay below the hooks, because React needs the same hooks to run whether the
  // dialog is visible or not.
  if (!visible) return null;
  return (
    <DialogWindow
      title="Telefon Numaraları"
      subtitle={customerName}
      icon="Phone"
      maxWidth={400}
      closesOnBackdrop={false}
      onClose={onClose}
      footer={<Button text="Kapat" kind="secondary" onPress={onClose} style={ns.flex1} />}
    >
      <View style={ns.gap2}>
        {withPositions(phones).map(([phone, position]) => (
          <Card key={position} onPress={() => onCallPhone(phone)} style={[ns.rowCenter, ns.gap3, ns.p3]}>
            <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgSuccess50]}>
              <Icon name="Phone" size={18} color={tones.success} />
            </View>
            <View style={ns.flex1}>
              <AppText variant="caption">{`Telefon ${position + 1}`}</AppText>
              <AppText weight="semibold">{phone}</AppText>
            </View>
            <Icon name="ChevronRight" size={18} color={tones.secondary} />
          </Card>
        ))}
      </View>
    </DialogWindow>
  );
});
