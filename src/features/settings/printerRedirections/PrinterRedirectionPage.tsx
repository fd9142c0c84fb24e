/*
 * Shows the redirections of the chosen printer: a header with their number, a chip for each
 * printer and a card for each printer group. useRedirections supplies the data and the choice,
 * useTemplateMenu the menu behind each template card. Loading and deleting both count as busy,
 * which disables the add button and puts a skeleton in place of the cards.
 */
import { memo } from 'react';
import { ScrollView, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { Printer } from '@/data/printers/printerTypes';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPrinterRedirectionSkeleton } from '@/ui/skeletons/listSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { Chip, ChipRow } from '../shared/ChipRow';
import { ListHeader } from '../shared/ListHeader';
import { PrinterGroupCardInner } from './redirectionCards';
import { useRedirections } from './useRedirections';
import { useTemplateMenu } from './useTemplateMenu';

export function PrinterRedirectionPageInner() {
  const { printers, printer, choosePrinter, tree, isLoading } = useRedirections();
  const { showMenu, isDeleting } = useTemplateMenu();
  const isBusy = isLoading || isDeleting;
  // The full skeleton is only for the time when no printer is known. After that the header and
  // chips stay in place, and just the part below them changes.
  if (isBusy && printers.length === 0) return <SettingsPrinterRedirectionSkeleton showHeader />;

  // Each group's rawData holds all maps beneath it, so this counts redirections, not cards: groups
  // with 3 and 2 maps give 5.
  const mapCount = tree.reduce((count, group) => count + group.rawData.length, 0);
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="ArrowLeftRight" title="Yazıcı Yönlendirmeleri" count={mapCount}>
        <Button
          icon="Plus"
          text="Yeni Ekle"
          disabled={!printer || isBusy}
          onPress={() => getAlertService().info('Yönlendirme ekleme özelliği yakında desteklenecek.')}
        />
      </ListHeader>
      {printers.length > 0 ? (
        <ChipRow label="Yazıcı">
          {printers.map(({ id, name }) => (
            <Chip
              key={id}
              icon="Printer"
              text={name}
              isSelected={id === printer?.id}
              onPress={() => choosePrinter(id || null)}
            />
          ))}
        </ChipRow>
      ) : null}
      {isBusy ? (
        <SettingsPrinterRedirectionSkeleton />
      ) : tree.length === 0 ? (
        <EmptyState icon="ArrowLeftRight" title="Yönlendirme Bulunamadı" text={emptyText(printer)} />
      ) : (
        <ScrollView contentContainerStyle={ns.gap3}>
          {tree.map((group) => (
            <PrinterGroupCardInner key={group.printerId} printer={group} onMenu={showMenu} />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

/**
 * The page takes no props, so a parent's render does not repeat it; changes seen by its own hooks
 * still do.
 */
export default memo(PrinterRedirectionPageInner);

/**
 * Names the chosen printer if there is one, since another printer may well have redirections.
 * Without a printer it gives the general text.
 */
const emptyText = (printer: Printer | undefined) =>
  printer
    ? `"${printer.name}" yazıcısı için yönlendirme bulunamadı. Farklı bir yazıcı seçin veya yeni yönlendirme ekleyin.`
    : 'Henüz hiç yönlendirme eklenmemiş. Yeni yönlendirme eklemek için yukarıdaki butona dokunun.';
