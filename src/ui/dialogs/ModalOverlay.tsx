import { memo, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStrayTap } from '../controls/strayTap';
import { ns } from '../theme/themeIndex';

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
  const isStrayTap = useStrayTap();
  return (
    <View style={ns.flex1}>
      <Pressable
        style={[StyleSheet.absoluteFill, backdropStyle ?? styles.backdrop]}
        onPress={(event) => isStrayTap(event) || onBackdropPress?.()}
        role="button"
        accessibilityLabel="Kapat"
        tabIndex={-1}
        // The browser's modal focuses the first element that accepts it; here, Enter would then cancel.
        onFocus={(event) => event.currentTarget.blur()}
      />
      <View style={[StyleSheet.absoluteFill, styles.content, align === 'bottom' ? styles.bottom : ns.center]}>
        {children}
      </View>
    </View>
  );
}

export const ModalOverlay = memo(ModalOverlayInner);

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  content: { pointerEvents: 'box-none' },
  bottom: { justifyContent: 'flex-end', alignItems: 'stretch' },
});
