/*
 * Wraps DialogWindow for dialogs that only inform. The window's own scrolling is turned off and
 * the children go into a scroll view here, above a footer button that calls the same onClose as
 * the window.
 */
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { DialogWindow, type DialogWindowProps } from '@/ui/dialogs/DialogWindow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';

interface InfoDialogProps extends DialogWindowProps {
  closeText: string;
  closeKind?: 'primary' | 'secondary';
}

/** A wide dialog whose only button closes it. */
export function InfoDialog({ closeText, closeKind, children, ...dialog }: InfoDialogProps) {
  const { isTablet } = useDeviceType();
  const { width } = useWindowDimensions();
  // The size and footer come after the spread, so they override the same props from a caller. A
  // tablet 1000 wide gets a limit of 850; other devices get the full width.
  return (
    <DialogWindow
      {...dialog}
      maxWidth={isTablet ? 0.85 * width : width}
      maxHeightRatio={isTablet ? 0.8 : 0.9}
      scrolls={false}
      footer={
        <View style={[ns.flex1, ns.itemsEnd]}>
          <Button kind={closeKind} text={closeText} onPress={dialog.onClose} style={ns.px6} />
        </View>
      }
    >
      {/* Focusable, so that a body of plain text can be scrolled with the keyboard. */}
      <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} contentContainerStyle={[ns.p5, ns.gap4]}>
        {children}
      </ScrollView>
    </DialogWindow>
  );
}
