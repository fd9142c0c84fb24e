/*
 * Moves a sheet with one animated offset, shared by the drag, the spring back and the slide out. A
 * long or fast drag and a tap on the backdrop both slide it out and call `onClose` at the end,
 * while the modal's own close request calls it directly. The offset sits on an outer view, apart
 * from `RisingView` inside it.
 */
import { type ReactNode, useContext, useMemo, useState } from 'react';
import { Animated, PanResponder, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { radius } from '../theme/radius';
import { colors } from '../theme/tokens';
import { useThemeTokens } from '../theme/useThemeTokens';
import { AppModal } from './AppModal';
import { ModalOverlay } from './ModalOverlay';
import { RisingView } from './RisingView';

const HEIGHT_RATIO = 0.85;
const DRAG_START = 5;
const CLOSE_DISTANCE = 120;
/** Points per millisecond. */
const CLOSE_SPEED = 0.5;
const CLOSE_MS = 200;
const useNativeDriver = Platform.OS !== 'web';

interface DraggableSheetProps {
  label: string;
  /** Called once the sheet has slid out, or at once by the back key. Keep its identity stable. */
  onClose: () => void;
  children: ReactNode;
}

/** A tall sheet that closes when its handle is dragged down. Mount it only while it is open. */
export function DraggableSheet({ label, onClose, children }: DraggableSheetProps) {
  const theme = useThemeTokens();
  const paddingBottom = useContext(SafeAreaInsetsContext)?.bottom;
  // Also the distance of the slide out, so the sheet ends just below the window: 680 points in a
  // window of 800.
  const height = useWindowDimensions().height * HEIGHT_RATIO;
  const { offset, slideOut, handlers } = useDrag(height, onClose);
  return (
    <AppModal aria-label={label} onRequestClose={onClose}>
      <ModalOverlay onBackdropPress={slideOut} align="bottom">
        <Animated.View style={{ transform: [{ translateY: offset }] }}>
          <RisingView style={[styles.sheet, theme.bgSurface, { height, paddingBottom }]}>
            <View {...handlers} style={styles.handle} testID="sheet-handle">
              <View style={styles.bar} />
            </View>
            {children}
          </RisingView>
        </Animated.View>
      </ModalOverlay>
    </AppModal>
  );
}

function useDrag(height: number, onClose: () => void) {
  const [offset] = useState(() => new Animated.Value(0));
  // A responder created anew during a drag would lose the gesture's state, so an `onClose` that
  // changes with each render would break dragging.
  return useMemo(() => {
    const springBack = () => Animated.spring(offset, { toValue: 0, bounciness: 4, useNativeDriver }).start();
    // Grabbing the handle again and dragging down stops the animation; `finished` is then false
    // and the sheet stays open.
    const slideOut = () =>
      Animated.timing(offset, { toValue: height, duration: CLOSE_MS, useNativeDriver }).start(
        ({ finished }) => finished && onClose(),
      );
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_, { dy }) => dy > DRAG_START,
      // An upward drag is ignored, so the sheet never rises above its resting place.
      onPanResponderMove: (_, { dy }) => {
        if (dy > 0) offset.setValue(dy);
      },
      // A drag of 60 points closes at a speed of 0.8 but springs back at 0.2; beyond 120 the speed
      // doesn't matter.
      onPanResponderRelease: (_, { dy, vy }) =>
        dy > CLOSE_DISTANCE || vy > CLOSE_SPEED ? slideOut() : springBack(),
      // Keeps the drag when another view asks for it. If it is taken anyway, the sheet springs
      // back instead of staying halfway.
      onPanResponderTerminationRequest: () => false,
      onPanResponderTerminate: springBack,
    });
    return { offset, slideOut, handlers: panHandlers };
  }, [offset, height, onClose]);
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: radius.dialog, borderTopRightRadius: radius.dialog, overflow: 'hidden' },
  handle: { height: 36, alignItems: 'center', justifyContent: 'center', userSelect: 'none' },
  bar: { width: 40, height: 4, borderRadius: radius.pill, backgroundColor: colors.gray[400] },
});
