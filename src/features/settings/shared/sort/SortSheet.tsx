import { type ReactNode, useLayoutEffect, useState } from 'react';
import { useSettingsUI5Store } from '@/features/settings/store/ui5/settingsUI5Store';
import type { NativeSortItem } from '@/features/settings/store/ui5/sortList';
import { AppText } from '@/ui/controls/AppText';
import { DragSortList } from '@/ui/dialogs/sort/DragSortList';
import { ns } from '@/ui/theme/themeIndex';
import { FormDialog } from '../FormDialog';

interface SortSheetProps {
  title: string;
  subtitle?: string;
  /** Read once, so that a refetch does not undo the user's order. A drop renumbers the rows from 1. */
  initialRows: NativeSortItem[];
  /** The content after the grip; defaults to the name. */
  renderRow?: (row: NativeSortItem) => ReactNode;
  /** The sheet closes if this returns or resolves to true. */
  onSave: (rows: NativeSortItem[]) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

const store = useSettingsUI5Store.getState;

/** Puts a list in order by dragging. Mount it only while it is open: all sheets share one list in the store. */
export function SortSheet({
  title,
  subtitle = 'Basılı tutarak sıralayın',
  initialRows,
  renderRow = renderName,
  onSave,
  onHide,
  isSaving,
}: SortSheetProps) {
  const rows = useSettingsUI5Store((state) => state.su5NativeSortItems);
  const [rowsAtOpening] = useState(initialRows);
  useLayoutEffect(() => {
    store().setSu5NativeSortItems(rowsAtOpening);
    return () => store().resetSu5NativeSortItems();
  }, [rowsAtOpening]);

  return (
    <FormDialog
      form="sheet"
      title={title}
      subtitle={subtitle}
      heightRatio={0.92}
      scrolls={false}
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={() => onSave(store().su5NativeSortItems)}
      onHide={onHide}
    >
      <DragSortList rows={rows} renderRow={renderRow} onReorder={store().updateSu5NativeSortItemsOrder} />
    </FormDialog>
  );
}

const renderName = ({ name }: NativeSortItem) => (
  <AppText weight="medium" lines={1} style={ns.flex1}>
    {name}
  </AppText>
);
