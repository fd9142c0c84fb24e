import { memo, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ns } from '../theme/themeIndex';

interface ModalOverlayProps {
  children?: ReactNode;
  /** Without it a press beside the content does nothing. */
  onBackdropPress?: () => void;
  backdropStyle?: StyleProp<ViewStyle>;
  align?: 'center' | 'bottom';
}

/** Dims what lies behind a dialog and puts the dialog's content in its place. */
export function ModalOverlayInner({
  children,
  onBackdropPress,
  backdropStyle,
  align = 'center',
}: ModalOverlayProps) {
  return (
    <View style={ns.flex1}>
      <Pressable
        style={[StyleSheet.absoluteFill, styles.frameless, backdropStyle ?? styles.backdrop]}
        onPress={onBackdropPress}
        role="button"
        accessibilityLabel="Kapat"
        tabIndex={-1}
      />
      <View style={[StyleSheet.absoluteFill, styles.content, align === 'bottom' ? styles.bottom : ns.center]}>
        {children}
      </View>
    </View>
  );
}

export const ModalOverlay = memo(ModalOverlayInner);

const styles = StyleSheet.create({
  // In a browser the backdrop has the focus when a dialog opens, which would be drawn as a frame around the window.
  frameless: { outlineStyle: 'solid', outlineWidth: 0 },
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  content: { pointerEvents: 'box-none' },
  bottom: { justifyContent: 'flex-end', alignItems: 'stretch' },
});
