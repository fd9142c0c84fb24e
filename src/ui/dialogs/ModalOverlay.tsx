import { memo, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TapPause, useStrayTap } from '../controls/strayTap';
import { ns } from '../theme/themeIndex';

/** A tap beside a dialog that opened this recently was meant for the screen under it. */
export const GLANCE_MS = 1000;

interface ModalOverlayProps {
  children?: ReactNode;
  /** Without it, a press on the backdrop does nothing. */
  onBackdropPress?: () => void;
  backdropStyle?: StyleProp<ViewStyle>;
  align?: 'center' | 'bottom';
}

/** The backdrop of a dialog and the placement of its content. */
export function ModalOverlayInner({
  children,
  onBackdropPress,
  backdropStyle,
  align = 'center',
}: ModalOverlayProps) {
  return (
    <View style={ns.flex1}>
      <TapPause duration={GLANCE_MS}>
        <Backdrop style={backdropStyle ?? styles.backdrop} onPress={onBackdropPress} />
      </TapPause>
      <View style={[StyleSheet.absoluteFill, styles.content, align === 'bottom' ? styles.bottom : ns.center]}>
        {children}
      </View>
    </View>
  );
}

function Backdrop({ style, onPress }: { style: StyleProp<ViewStyle>; onPress?: () => void }) {
  const isStrayTap = useStrayTap();
  return (
    <Pressable
      style={[StyleSheet.absoluteFill, style]}
      onPress={(event) => isStrayTap(event) || onPress?.()}
      role="button"
      accessibilityLabel="Kapat"
      tabIndex={-1}
      // The browser's modal focuses the first element that accepts it; here, Enter would then cancel.
      onFocus={(event) => event.currentTarget.blur()}
    />
  );
}

export const ModalOverlay = memo(ModalOverlayInner);

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  content: { pointerEvents: 'box-none' },
  bottom: { justifyContent: 'flex-end', alignItems: 'stretch' },
});
