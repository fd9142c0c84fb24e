import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { KeyboardAvoider } from '@/ui/layout/KeyboardAvoider';
import { useSafeAreaPadding } from '@/ui/layout/safeArea';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { AppModal } from '../AppModal';
import { DialogHeader, type DialogHeaderProps } from '../DialogHeader';
import { ModalOverlay } from '../ModalOverlay';
import { SlidingPanel } from './SlidingPanel';

export interface SwipeDrawerHandle {
  /** Starts closing. Returns false if the drawer is closing already. */
  close: () => boolean;
}

interface SwipeDrawerProps extends Omit<DialogHeaderProps, 'onClose' | 'isBusy'> {
  /** Called once, after the drawer has slid out. */
  onClose: () => void;
  /** Half the window on a tablet and all of it on a phone by default. */
  width?: number;
  closeMs?: number;
  ref?: Ref<SwipeDrawerHandle>;
  children: ReactNode;
}

/** Lets the last frame of the slide be drawn before the drawer is removed. */
const REMOVAL_DELAY = 30;

/** A panel at the right edge that a swipe to the right closes. Mount it only while it is open. */
export function SwipeDrawer({ onClose, width, closeMs = 250, ref, children, ...header }: SwipeDrawerProps) {
  const { isTablet, screenWidth } = useDeviceType();
  const { isClosing, close } = useClosing(onClose, closeMs + REMOVAL_DELAY);
  useImperativeHandle(ref, () => ({ close }), [close]);
  const panelWidth = width ?? getDrawerWidth(screenWidth, isTablet);
  return (
    <AppModal animationType="none" aria-label={header.title} onRequestClose={close}>
      <SlidingPanel
        width={panelWidth}
        isClosing={isClosing}
        closeMs={closeMs}
        onSwipedAway={close}
        backdrop={<ModalOverlay onBackdropPress={close} />}
      >
        <Surface isFullWidth={panelWidth >= screenWidth}>
          <DialogHeader {...header} onClose={close} />
          {children}
        </Surface>
      </SlidingPanel>
    </AppModal>
  );
}

const getDrawerWidth = (screenWidth: number, isTablet: boolean) => (isTablet ? screenWidth / 2 : screenWidth);

function Surface({ isFullWidth, children }: { isFullWidth: boolean; children: ReactNode }) {
  const theme = useThemeTokens();
  const padding = useSafeAreaPadding();
  const leftEdge = isFullWidth ? null : [ns.borderL, theme.borderDefault, { paddingLeft: 0 }];
  return (
    <KeyboardAvoider style={theme.bgSurface}>
      <View style={[ns.flex1, padding, leftEdge]}>{children}</View>
    </KeyboardAvoider>
  );
}

function useClosing(onClose: () => void, delay: number) {
  const [isClosing, setClosing] = useState(false);
  const hasStarted = useRef(false);
  const latestOnClose = useRef(onClose);
  useEffect(() => {
    latestOnClose.current = onClose;
  });
  const close = useCallback(() => {
    if (hasStarted.current) return false;
    hasStarted.current = true;
    setClosing(true);
    // Not cancelled on unmount: the host's flag must be cleared even if its screen was left meanwhile.
    setTimeout(() => latestOnClose.current(), delay);
    return true;
  }, [delay]);
  return { isClosing, close };
}
