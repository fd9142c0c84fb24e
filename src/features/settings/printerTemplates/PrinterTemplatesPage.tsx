/*
 * Lists the printer templates as cards in one or two columns, with a search box and an action menu
 * for each card. SettingsListPage receives the query's state, the search text from the settings
 * store and a function that draws a card. The page hands the delete mutation down, and the card
 * itself asks for confirmation before using it. Adding and editing only show a notice.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useDeletePrinterTemplateMutation } from '@/data/printers/printerMutations';
import { usePrinterTemplatesSettingsQuery } from '@/data/printers/printerQueries';
import { getPrintContentOptions, getPrintTriggerOptions } from '@/data/printers/templateContent';
import type { PrinterTemplate, PrintOption } from '@/data/printers/templateTypes';
import { Button } from '@/ui/controls/Button';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPrinterListSkeleton } from '@/ui/skeletons/cardSkeletons';
import { useDeviceType } from '@/ui/useDeviceType';
import { confirmAndDelete, deleteAction, editAction, showCardActions } from '../shared/cardActions';
import { IconTile } from '../shared/IconTile';
import { SettingsCard } from '../shared/SettingsCard';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';

/**
 * Both option lists are read once when the module loads and shared by all cards.
 */
const CONTENTS = getPrintContentOptions();
const TRIGGERS = getPrintTriggerOptions();

export function PrinterTemplatesPageInner() {
  const { data, isLoading, error } = usePrinterTemplatesSettingsQuery();
  const searchText = useSettingsUI1Store((store) => store.su1PrinterTemplate.searchText);
  const setSearchText = useSettingsUI1Store((store) => store.setPrtTplSettSearchText);
  // The promise form of the mutation is needed because onDelete has to return something that
  // settles with the deletion.
  const { mutateAsync: deleteTemplate } = useDeletePrinterTemplateMutation();
  const { isTablet } = useDeviceType();
  // Trimmed, so a search of only spaces counts as none: '  ' gives the text for an empty list,
  // 'abc' the one for no match.
  const emptyText = searchText.trim()
    ? 'Aramanızla eşleşen şablon bulunamadı.'
    : 'Henüz yazıcı şablonu eklenmemiş.';
  return (
    <SettingsListPage
      icon="FileText"
      title="Yazıcı Şablonları"
      items={data}
      isLoading={isLoading}
      skeleton={<SettingsPrinterListSkeleton />}
      error={error}
      errorText="Şablonlar yüklenirken bir hata oluştu."
      actions={
        <Button
          icon="Plus"
          text="Yeni Ekle"
          onPress={() => getAlertService().info('Şablon ekleme özelliği yakında desteklenecek.')}
        />
      }
      search={{ placeholder: 'Şablon ara...', text: searchText, onChange: setSearchText }}
      columns={isTablet ? 2 : 1}
      empty={<EmptyState icon="FileText" title={emptyText} />}
      renderCard={(template) => <TemplateCard template={template} onDelete={deleteTemplate} />}
    />
  );
}

export default memo(PrinterTemplatesPageInner);

interface TemplateCardProps {
  template: PrinterTemplate;
  /**
   * The returned promise is passed on to confirmAndDelete, which has a text for success and one
   * for failure.
   */
  onDelete: (id: string) => Promise<unknown>;
}

/**
 * Depends only on its template and onDelete, so typing in the search box need not draw an
 * unchanged card again.
 */
const TemplateCard = memo(function TemplateCard({ template, onDelete }: TemplateCardProps) {
  // Either level may be missing. The ids read from it are then undefined, and both badges show
  // '-'.
  const settings = template.object?.templateSettings;
  // The fallback keeps the menu title and the question readable for a template without a name; the
  // card's own title stays empty in that case.
  const name = template.name || 'Şablon';
  // The deletion is handed over as a function and not started here, so no request goes out before
  // confirmAndDelete calls it.
  const remove = () =>
    confirmAndDelete(() => onDelete(template.id ?? ''), {
      title: 'Şablon Sil',
      question: `"${name}" şablonunu silmek istediğinizden emin misiniz?\n\nBu fiş artık basılmaz ve yalnızca yönetim panelinde yeniden oluşturulabilir.`,
      success: 'Şablon başarıyla silindi.',
      failure: 'Şablon silinirken bir hata oluştu.',
    });
  const showActions = () =>
    showCardActions(name, [
      editAction(() => getAlertService().info('Şablon düzenleme özelliği yakında desteklenecek.')),
      deleteAction(remove),
    ]);
  return (
    <SettingsCard
      isRow
      title={template.name ?? ''}
      titleLines={1}
      leading={<IconTile icon="FileText" />}
      onMore={showActions}
    >
      <View style={styles.badges}>
        <Badge tone="info" text={labelOf(CONTENTS, settings?.printContent)} />
        <Badge text={labelOf(TRIGGERS, settings?.printTrigger)} lines={2} style={styles.trigger} />
      </View>
    </SettingsCard>
  );
});

/**
 * A missing id and one that is not in the list both give '-'. The strict comparison treats an id
 * of 0 like any other number.
 */
const labelOf = (options: PrintOption[], id: number | undefined) =>
  options.find((option) => option.id === id)?.value ?? '-';

/**
 * The badges wrap onto a new line when the card is narrow. The width limit holds a long trigger
 * text inside the card, where it can use its two lines.
 */
const styles = StyleSheet.create({
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginTop: 2 },
  trigger: { maxWidth: '100%' },
});
