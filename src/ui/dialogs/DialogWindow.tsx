import { type ReactNode, type Ref, useCallback, useContext, useRef } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { InputNoticeContext } from '../controls/fields/inputNotice';
import { TapPause } from '../controls/strayTap';
import { FormScroll } from '../layout/FormScroll';
import { KeyboardAvoider } from '../layout/KeyboardAvoider';
import { radius } from '../theme/radius';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { AppModal } from './AppModal';
import { DialogHeader, type DialogHeaderProps } from './DialogHeader';
import { ModalOverlay } from './ModalOverlay';
import { RisingView } from './RisingView';

export interface DialogWindowProps extends DialogHeaderProps {
  /** A card is centred; a sheet slides up from the bottom edge. */
  form?: 'card' | 'sheet';
  maxWidth?: number;
  /** The width as a share of the window's width, in place of `maxWidth`. */
  widthRatio?: number;
  /** A fixed height as a share of the window's height. Without it the dialog fits its content. */
  heightRatio?: number;
  maxHeightRatio?: number;
  scrollRef?: Ref<ScrollView>;
  /** False for a body with its own list; the body then has no padding. */
  scrolls?: boolean;
  /** Never closes a dialog in which something was typed. */
  closesOnBackdrop?: boolean;
  /** Pinned between the header and the body, such as a search field. */
  toolbar?: ReactNode;
  footer?: ReactNode;
  /** Shown below a card, in its window, such as a numpad that types into it. */
  below?: ReactNode;
  /** Called once the dialog has faded in. */
  onShow?: () => void;
  children?: ReactNode;
}

/** Backdrop, header, body and footer of a dialog. Mount it only while the dialog is open. */
export function DialogWindow({
  form = 'card',
  maxWidth = form === 'card' ? 480 : 720,
  widthRatio,
  heightRatio,
  maxHeightRatio,
  scrolls = true,
  scrollRef,
  closesOnBackdrop = true,
  toolbar,
  footer,
  below,
  onShow,
  children,
  ...header
}: DialogWindowProps) {
  const theme = useThemeTokens();
  const insets = useContext(SafeAreaInsetsContext) ?? NO_INSETS;
  const windowHeight = useWindowDimensions().height;
  const isSheet = form === 'sheet';
  const Surface = isSheet ? RisingView : View;
  const surfaceStyle = [
    isSheet ? styles.sheet : styles.card,
    theme.bgSurface,
    isSheet ? { paddingBottom: insets.bottom } : { marginBottom: MARGIN },
    widthRatio ? { width: `${widthRatio * 100}%` as const } : { maxWidth },
    {
      marginTop: insets.top + MARGIN,
      height: heightRatio && heightRatio * windowHeight,
      maxHeight: maxHeightRatio && maxHeightRatio * windowHeight,
    },
  ];
  const close = () => {
    if (!header.isBusy) header.onClose();
  };
  const hasInput = useRef(false);
  const noteInput = useCallback(() => {
    hasInput.current = true;
  }, []);
  const closeUnlessFilled = () => {
    if (!hasInput.current) close();
  };
  return (
    <AppModal aria-label={header.title} onRequestClose={close} onShow={onShow}>
      <InputNoticeContext value={noteInput}>
        <KeyboardAvoider>
          <ModalOverlay
            backdropStyle={theme.bgOverlay}
            onBackdropPress={closesOnBackdrop ? closeUnlessFilled : undefined}
            align={isSheet ? 'bottom' : 'center'}
          >
            <Surface style={surfaceStyle}>
              <DialogHeader {...header} />
              {toolbar ? <View style={[ns.px5, ns.py3, ns.gap2]}>{toolbar}</View> : null}
              {/* What is chosen here can be changed, so it need not wait until the user has seen the dialog. */}
              <TapPause duration={0} isChoice>
                {scrolls ? (
                  <FormScroll ref={scrollRef} style={styles.body} contentContainerStyle={styles.content}>
                    {children}
                  </FormScroll>
                ) : (
                  <View style={styles.body}>{children}</View>
                )}
              </TapPause>
              {footer ? <View style={[styles.footer, theme.borderDefault]}>{footer}</View> : null}
            </Surface>
            {isSheet ? null : <View style={{ marginBottom: insets.bottom }}>{below}</View>}
          </ModalOverlay>
        </KeyboardAvoider>
      </InputNoticeContext>
    </AppModal>
  );
}

const MARGIN = 16;
const NO_INSETS = { top: 0, bottom: 0 };

const styles = StyleSheet.create({
  // Both forms shrink to the space that the keyboard leaves, even with a fixed height.
  card: { flexShrink: 1, width: '90%', borderRadius: radius.dialog, overflow: 'hidden' },
  sheet: {
    flexShrink: 1,
    width: '100%',
    alignSelf: 'center',
    borderTopLeftRadius: radius.dialog,
    borderTopRightRadius: radius.dialog,
    overflow: 'hidden',
  },
  body: { flexGrow: 1, flexShrink: 1 },
  content: { flexGrow: 1, padding: 20, gap: 16 },
  footer: { flexDirection: 'row', gap: 8, paddingVertical: 12, paddingHorizontal: 20, borderTopWidth: 1 },
});
