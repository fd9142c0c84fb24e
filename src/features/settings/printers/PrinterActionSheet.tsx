/*
 * Bottom sheet with the actions for one selected printer. Editing is handed to the caller through
 * `onEdit`, while ping, test page and deletion go through `closeAndRun`, which closes the sheet
 * and then starts the action with the printer of the last render. Nothing here waits for an action
 * to end, so each has to report its own outcome.
 */
import { StyleSheet, View } from 'react-native';
import { useDeletePrinterMutation } from '@/data/printers/printerMutations';
import type { Printer } from '@/data/printers/printerTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { type Tone, useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { confirmAndDelete } from '../shared/cardActions';
import { pingPrinter, sendTestPage } from './printerChecks';

interface PrinterActionSheetProps {
  /** Undefined if the selected printer has left the list. */
  printer: Printer | undefined;
  /**
   * Called without `onClose`: the caller decides what takes the place of the sheet.
   */
  onEdit: () => void;
  onClose: () => void;
}

export function PrinterActionSheet({ printer, onEdit, onClose }: PrinterActionSheetProps) {
  const theme = useThemeTokens();
  const deletion = useDeletePrinterMutation();

  // Id and name come from the same argument, so the question and the request concern one record
  // even if the selection changes meanwhile.
  const remove = ({ id, name }: Printer) =>
    confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Yazıcı Sil',
      question: `"${name}" yazıcısını silmek istediğinizden emin misiniz?\n\nYönlendirmeleri de silinir ve fişleri artık basılmaz. Cihaz değiştiyse "Düzenle" ile adresini değiştirin.`,
      success: 'Yazıcı başarıyla silindi.',
      failure: 'Yazıcı silinirken bir hata oluştu.',
    });
  // Without a printer the press does nothing and the sheet stays open. The promise is discarded,
  // so an action must handle its own errors; a rejection would go unhandled.
  const closeAndRun = (action: (printer: Printer) => Promise<unknown>) => () => {
    if (!printer) return;
    onClose();
    void action(printer);
  };
  // An empty name falls back to the general title just like a missing one, because of `||`.
  return (
    <BottomSheet title={printer?.name || 'Yazıcı'} maxWidth={480} onClose={onClose}>
      <View style={styles.actions}>
        <Action icon="Pencil" text="Düzenle" onPress={onEdit} />
        <Action icon="Wifi" text="Ping At" onPress={closeAndRun(pingPrinter)} />
        <Action icon="FileText" text="Sınama Sayfası Gönder" onPress={closeAndRun(sendTestPage)} />
        <View style={[ns.borderB, theme.borderDefault]} />
        <Action icon="Trash2" text="Sil" tone="danger" onPress={closeAndRun(remove)} />
      </View>
    </BottomSheet>
  );
}

/**
 * One row of the sheet. The same `tone` picks the colour of the icon and of the text, so the two
 * cannot differ.
 */
function Action(action: { icon: IconName; text: string; tone?: Tone; onPress: () => void }) {
  const { icon, text, tone = 'default', onPress } = action;
  return (
    <AppPressable onPress={onPress} style={styles.action}>
      <Icon name={icon} size={20} color={useTones()[tone]} />
      <AppText tone={tone}>{text}</AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  actions: { marginVertical: -12 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52 },
});
