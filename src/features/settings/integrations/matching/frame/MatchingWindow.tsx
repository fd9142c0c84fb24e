import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { Button } from '@/ui/controls/Button';
import { DialogWindow, type DialogWindowProps } from '@/ui/dialogs/DialogWindow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';

export interface MatchingDialogProps {
  onClose: () => void;
  onSave: () => void;
}

/** The window of all three matching dialogs. Its body is a list and does not scroll by itself. */
export function MatchingWindow({ footer, ...dialog }: DialogWindowProps) {
  const { isTablet } = useDeviceType();
  return (
    <DialogWindow
      {...dialog}
      widthRatio={isTablet ? 0.8 : 0.94}
      heightRatio={0.9}
      scrolls={false}
      footer={<View style={[ns.flex1, ns.row, ns.justifyEnd, ns.gap2]}>{footer}</View>}
    />
  );
}

/** Each match is stored when it is confirmed, so "Kaydet" sends nothing. */
export function CancelAndSave({ onClose, onSave }: MatchingDialogProps) {
  const save = () => {
    getAlertService().success('Eşleştirmeler başarıyla kaydedildi');
    onSave();
    onClose();
  };
  return (
    <>
      <Button kind="secondary" text="İptal" onPress={onClose} style={BUTTON} />
      <Button text="Kaydet" onPress={save} style={BUTTON} />
    </>
  );
}

const BUTTON = { minWidth: 120 };
