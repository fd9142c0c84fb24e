/*
 * Settings page with a searchable list of printers and the dialogs that belong to it. Which dialog
 * is open is kept in the settings store: buttons write there, and `PrinterDialogs` renders what
 * the flags say. A card selects an id, which shows the action sheet; editing sets a flag that
 * swaps the sheet for the form, and closing the form clears flag and selection together.
 */
import { memo } from 'react';
import { usePrintersSettingsQuery } from '@/data/printers/printerQueries';
import type { Printer } from '@/data/printers/printerTypes';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPrinterListSkeleton } from '@/ui/skeletons/cardSkeletons';
import { useDeviceType } from '@/ui/useDeviceType';
import { SettingsListPage } from '../shared/SettingsListPage';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { PrinterActionSheet } from './PrinterActionSheet';
import { PrinterCard } from './PrinterCard';
import { AddPrinterModalInner, EditPrinterModalInner } from './printerDialogs';

/**
 * Reads the store without subscribing, which is enough for calling its setters.
 */
const store = useSettingsUI1Store.getState;

export function PrinterSettingsPageInner() {
  const { data, isLoading, error } = usePrintersSettingsQuery();
  const searchText = useSettingsUI1Store((state) => state.su1Printer.searchText);
  const { isTablet } = useDeviceType();
  // A search of only spaces counts as no search, so an empty list then says that no printer has
  // been added.
  const emptyText = searchText.trim() ? 'Aramanızla eşleşen yazıcı bulunamadı.' : 'Henüz yazıcı eklenmemiş.';
  return (
    <>
      <SettingsListPage
        icon="Printer"
        title="Yazıcılar"
        items={data}
        isLoading={isLoading}
        skeleton={<SettingsPrinterListSkeleton />}
        error={error}
        errorText="Yazıcılar yüklenirken bir hata oluştu."
        actions={
          <Button icon="Plus" text="Yeni Ekle" onPress={() => store().setPrinterSettShowAddModal(true)} />
        }
        search={{
          placeholder: 'Yazıcı ara...',
          text: searchText,
          onChange: store().setPrinterSettSearchText,
          textsOf: nameAndAddress,
        }}
        columns={isTablet ? 2 : 1}
        empty={<EmptyState icon="Printer" title={emptyText} />}
        renderCard={(printer) => <PrinterCard printer={printer} />}
      />
      <PrinterDialogs printers={data} />
    </>
  );
}

export default memo(PrinterSettingsPageInner);

/**
 * `printers` is the whole query result, so a search that hides a card does not take the printer
 * away from its open dialog.
 */
function PrinterDialogs({ printers }: { printers: Printer[] | undefined }) {
  const { showAddModal, showEditModal, selectedPrinterId } = useSettingsUI1Store((state) => state.su1Printer);
  // Looked up on each render, so the dialogs get the current object after a new read, and
  // undefined once the printer is gone.
  const printer = printers?.find(({ id }) => id === selectedPrinterId);
  // The selection has to stay set while the edit form is open, because the form gets its printer
  // from it. The flag alone hides the sheet.
  return (
    <>
      {selectedPrinterId && !showAddModal && !showEditModal ? (
        <PrinterActionSheet
          printer={printer}
          onEdit={() => store().setPrinterSettShowEditModal(true)}
          onClose={clearSelection}
        />
      ) : null}
      <AddPrinterModalInner visible={showAddModal} onHide={hideAdd} onSuccess={hideAdd} />
      <EditPrinterModalInner
        visible={showEditModal}
        printer={printer}
        onHide={hideEdit}
        onSuccess={hideEdit}
      />
    </>
  );
}

const nameAndAddress = ({ name, ipAddress }: Printer) => [name, ipAddress];
const clearSelection = () => store().setPrinterSettSelectedId(null);
/**
 * Also used as `onSuccess`, whose printer it ignores, so a new printer is not selected.
 */
const hideAdd = () => store().setPrinterSettShowAddModal(false);

/**
 * Both resets are needed: with the id still selected, the action sheet would come back when the
 * form closes.
 */
function hideEdit() {
  store().setPrinterSettShowEditModal(false);
  clearSelection();
}
