/*
 * Draws the on-screen numpad, either floating over the sale screen or inside a dialog that takes
 * the keys. The sale store says whether it is open and pinned, and the dialog flags in the UI
 * store hide the screen's copy while a price or quantity dialog is open. No typed value is kept
 * here: a key hands its string to an action from useSaleActions, and closing and pinning go
 * through actions as well.
 */
import { memo, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { InputNoticeContext } from '@/ui/controls/fields/inputNotice';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { useUiStore } from '@/ui/store/uiStore';
import { ns } from '@/ui/theme/atomicStyles';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { useSaleActions } from '../saleActions';

/**
 * A row is keyed by its first entry and a key by its own text, so the entries have to stay unique.
 * "backspace" is the one entry drawn as an icon instead of its text.
 */
const KEY_ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  [',', '0', 'backspace'],
];

export const NumpadPanel = memo(NumpadPanelInner);

interface NumpadPanelProps {
  /** Dialogs are windows above the screen, so one that takes the keys shows the open numpad in place of the screen. */
  isInDialog?: boolean;
}

function NumpadPanelInner({ isInDialog = false }: NumpadPanelProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const { onNumpadClose, onNumpadTogglePin } = useSaleActions();
  const showNumpad = useSaleStore((sale) => sale.saleShowNumpad);
  const isPinned = useSaleStore((sale) => sale.saleIsNumpadPinned);
  // Both dialogs are reduced to one boolean, because the numpad only needs to know that one of
  // them is open.
  const isDialogOpen = useUiStore((ui) => ui.mdlShowChangePriceModal || ui.mdlShowChangeQuantityModal);
  // Hardware back closes an open numpad but not a pinned one, for which no handler is given. The
  // hook stands above the early return so that it runs on each render.
  useHardwareBack(showNumpad && !isPinned ? onNumpadClose : undefined);
  // A tap on a numpad behind the dialog would close the dialog.
  if (!showNumpad || (isDialogOpen && !isInDialog)) return null;
  // Both places are absolute, so the numpad covers the screen without moving its layout: top right
  // on a tablet, bottom right on a phone. In a dialog it takes up room in the normal flow instead.
  const place = isTablet ? styles.onTablet : styles.onPhone;
  return (
    <View
      role="group"
      aria-label="Numaratör"
      style={[styles.panel, isInDialog ? styles.inDialog : place, theme.bgSurface, theme.borderMedium]}
    >
      <View style={[ns.rowCenter, ns.gap2, ns.mb1]}>
        <Icon name="Calculator" size={18} color={theme.textAccent.color} />
        <AppText weight="semibold" style={ns.flex1}>
          Numaratör
        </AppText>
        <IconButton
          icon={isPinned ? 'PinOff' : 'Pin'}
          label={isPinned ? 'Sabitlemeyi Kaldır' : 'Sabitle'}
          tone={isPinned ? 'inverse' : 'default'}
          size={16}
          hitSlop={4}
          onPress={onNumpadTogglePin}
          style={[styles.headerButton, isPinned ? primaryFill : theme.bgSurfaceSecondary]}
        />
        <IconButton
          icon="X"
          label="Kapat"
          tone="default"
          size={16}
          hitSlop={4}
          onPress={onNumpadClose}
          style={[styles.headerButton, theme.bgSurfaceSecondary]}
        />
      </View>
      {KEY_ROWS.map((keys) => (
        <View key={keys[0]} style={[ns.row, ns.gap1h]}>
          {keys.map((key) => (
            <NumpadKey key={key} value={key} />
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * The erase key is given a label because its icon has no text to be read out; the other keys show
 * their own character.
 */
function NumpadKey({ value }: { value: string }) {
  const theme = useThemeTokens();
  const { onNumpadKeyPress } = useSaleActions();
  // The notice comes from whichever provider encloses the key, so the same key works on the screen
  // and in a dialog.
  const noteInput = use(InputNoticeContext);
  const isErase = value === 'backspace';
  return (
    <AppPressable
      isKey
      label={isErase ? 'Sil' : undefined}
      onPress={() => {
        // The notice goes out before the key is handled. The key itself is sent as its string: "7"
        // for seven, "backspace" for erase.
        noteInput();
        onNumpadKeyPress(value);
      }}
      style={[styles.key, theme.bgSurfaceSecondary]}
    >
      {isErase ? (
        <Icon name="Delete" size={20} color={theme.textPrimary.color} />
      ) : (
        <AppText variant={value === ',' ? 'headline' : 'title'}>{value}</AppText>
      )}
    </AppPressable>
  );
}

/**
 * Keys share the width of their row through flex: 1. On a tablet, 280 less 20 of padding and 2 of
 * border leaves 258 for three keys and the gaps between them.
 */
const styles = StyleSheet.create({
  panel: { gap: 6, padding: 10, borderWidth: 1, borderRadius: radius.card },
  inDialog: { width: 260, marginBottom: 16 },
  onTablet: { position: 'absolute', zIndex: 50, width: 280, right: 16, top: 120 },
  onPhone: { position: 'absolute', zIndex: 50, width: 240, right: 12, bottom: 100 },
  headerButton: { minWidth: 28, minHeight: 28, borderRadius: radius.small },
  key: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.control },
});
