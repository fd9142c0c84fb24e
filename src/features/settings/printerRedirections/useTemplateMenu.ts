/*
 * Runs the menu of a template card and the removal of all of that template's redirections.
 * showMenu offers the actions; delete asks for confirmation, has planRemoval work out from a new
 * read what is left, and saves that remainder. isDeleting covers the time from the confirmation to
 * the end of the save, so the page can block its controls.
 */
import { useCallback, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import { throwIfFailed } from '@/data/createMutation';
import { invalidatePrinters } from '@/data/invalidations';
import { readMapsOfPrinter } from '@/data/printers/printerMapService';
import { useDeletePrinterMapMutation } from '@/data/printers/printerMutations';
import type { PrinterMap, PrinterMapEntry } from '@/data/printers/printerTypes';
import { queryKeys } from '@/data/queryKeys';
import { useIsMounted } from '@/ui/useIsMounted';
import { deleteAction, editAction, showCardActions } from '../shared/cardActions';
import type { PrinterGroup, TemplateGroup } from './redirectionTree';

export type ShowTemplateMenu = (printer: PrinterGroup, template: TemplateGroup) => void;

const QUESTION = 'Bu şablon için ne yapmak istiyorsunuz?';
/**
 * Used both as a hint in the menu and as the error text when the new read shows that no other
 * template is left.
 */
const LAST_TEMPLATE = 'Son şablon olduğu için silemezsiniz';

export function useTemplateMenu(): { showMenu: ShowTemplateMenu; isDeleting: boolean } {
  const { mutateAsync: saveMaps } = useDeletePrinterMapMutation();
  const [isDeleting, setDeleting] = useState(false);
  const isMounted = useIsMounted();

  const remove = useCallback(
    async (printerId: string, { templateId, templateName }: TemplateGroup) => {
      const alerts = getAlertService();
      const question = `"${templateName}" şablonunun tüm yönlendirmeleri silinecek. Emin misiniz?`;
      // A refusal ends here, before the busy state is set or anything is read.
      if (!(await alerts.confirm(question, 'Uyarı', undefined, undefined, { isDanger: true }))) return;
      setDeleting(true);
      try {
        // This throws if the read fails or nothing would be left, so the save below is not reached
        // in either case.
        const { remainingMaps, removedCount } = await planRemoval(printerId, templateId);
        await saveMaps({ printerId, remainingMaps });
        if (!isMounted()) return;
        // Not awaited, so the success message does not wait for the lists to reload.
        void invalidatePrinters();
        alerts.success(`"${templateName}" şablonunun ${removedCount} yönlendirmesi başarıyla silindi.`);
      } catch (error) {
        // Errors thrown by planRemoval carry a text meant for the user; the general text is only
        // for an empty message.
        if (isMounted()) alerts.error((error as Error).message || 'Şablon silinirken bir hata oluştu.');
      } finally {
        // Also runs after the early return above, so the busy state ends on every path.
        setDeleting(false);
      }
    },
    [saveMaps, isMounted],
  );

  const showMenu = useCallback<ShowTemplateMenu>(
    ({ printerId, templates }, template) => {
      const edit = editAction(() =>
        getAlertService().info('Yönlendirme düzenleme özelliği yakında desteklenecek.'),
      );
      // Judged by the list on screen, which may be out of date. planRemoval therefore checks again
      // with the maps it has just read.
      const canDelete = templates.length > 1;
      void showCardActions(
        template.templateName,
        canDelete ? [edit, deleteAction(() => remove(printerId, template))] : [edit],
        canDelete ? QUESTION : `${QUESTION} (${LAST_TEMPLATE})`,
      );
    },
    [remove],
  );
  return { showMenu, isDeleting };
}

/**
 * A save replaces all maps of the printer, so they are read again first. The list on screen may be an old
 * copy, which would drop redirections added since and bring back deleted ones.
 */
async function planRemoval(printerId: string, templateId: string | null) {
  const { data: maps } = throwIfFailed(await readMapsOfPrinter(printerId));
  // An empty or missing template id becomes null, as in the tree, so the group without a template
  // can be removed too. For maps of bill, order and bill, removing bill keeps 1 and reports 2
  // removed.
  const kept = maps.filter((map) => (map.printerTemplateId || null) !== templateId);
  if (kept.length === 0) {
    // The screen still showed another template, so its list is stale and is marked for reloading
    // before the error is raised.
    void queryClient.invalidateQueries({ queryKey: queryKeys.printerMapDetail(printerId) });
    throw new Error(LAST_TEMPLATE);
  }
  return { remainingMaps: { maps: kept.map(toEntry) }, removedCount: maps.length - kept.length };
}

/**
 * The save uses other field names than the read: menuCategoryId becomes categoryId and
 * menuProductId becomes productId. Empty values are sent as null, and the map's own id is left
 * out.
 */
const toEntry = (map: PrinterMap): PrinterMapEntry => ({
  templateId: map.printerTemplateId,
  departmentId: map.departmentId,
  categoryId: map.menuCategoryId || null,
  productId: map.menuProductId || null,
});
