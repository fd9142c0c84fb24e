/*
 * Covers the screen with a modal card while a terminal payment runs, showing a spinner, an
 * optional title and an optional list of steps. It has no button and ignores requests to close, so
 * it goes away only when the parent sets `visible` to false.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PavoLoadingInfo } from '@/features/payment/terminal/pavoTypes';
import { AppText } from '@/ui/controls/AppText';
import { AppModal } from '@/ui/dialogs/AppModal';
import { DialogTitle } from '@/ui/dialogs/DialogTitle';
import { Spinner } from '@/ui/feedback/Spinner';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { RoundIcon } from './RoundIcon';

interface PavoLoadingOverlayProps {
  visible: boolean;
  /**
   * May be missing while `visible` is already true; the card then shows just the icon, the spinner
   * and the waiting text.
   */
  loadingInfo?: PavoLoadingInfo | null;
}

/**
 * Deliberately empty: it takes the back key and the modal's close request and does nothing with
 * them.
 */
const stay = () => {};

/**
 * Also names the modal for screen readers when there is no title or an empty one.
 */
const WAIT_TEXT = 'Ödeme işlemi devam ediyor, lütfen bekleyiniz...';

/** Blocks the screen and the back key while the terminal takes a payment. */
function PavoLoadingOverlayInner({ visible, loadingInfo }: PavoLoadingOverlayProps) {
  const theme = useThemeTokens();
  // Called before the early return, since hooks must run on each render. The handler is given only
  // while the overlay is visible, so a hidden one does not hold the back key.
  useHardwareBack(visible ? stay : undefined);

  if (!visible) return null;
  return (
    <AppModal aria-label={loadingInfo?.title || WAIT_TEXT} onRequestClose={stay}>
      <View style={[ns.flex1, ns.center, styles.backdrop]}>
        <View style={[styles.card, theme.bgSurface]}>
          <RoundIcon icon="CreditCard" size={64} />
          {loadingInfo?.title ? <DialogTitle text={loadingInfo.title} /> : null}
          <Spinner size="large" />
          {loadingInfo?.keys?.length ? (
            <View role="list" style={[styles.steps, theme.borderDefault]}>
              {loadingInfo.keys.map(({ name }) => (
                <View key={name} role="listitem" style={[ns.rowCenter, ns.gap2]}>
                  <View style={[styles.bullet, { backgroundColor: theme.textAccent.color }]} />
                  <AppText style={ns.flex1}>{name}</AppText>
                </View>
              ))}
            </View>
          ) : null}
          <AppText variant="detail" align="center" role="status">
            {WAIT_TEXT}
          </AppText>
        </View>
      </View>
    </AppModal>
  );
}

/**
 * Compares props by identity, so progress has to arrive as a new `loadingInfo` object; a change
 * made inside the old one would not cause a render.
 */
export const PavoLoadingOverlay = memo(PavoLoadingOverlayInner);

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.6)' },
  card: {
    width: '90%',
    maxWidth: 400,
    alignItems: 'center',
    gap: 16,
    padding: 24,
    borderRadius: radius.dialog,
  },
  steps: { alignSelf: 'stretch', gap: 8, paddingTop: 16, borderTopWidth: 1 },
  bullet: { width: 6, height: 6, borderRadius: radius.pill },
});
