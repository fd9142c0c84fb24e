import type { QueryKey } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { useSettingsUI5Store } from '@/features/settings/store/ui5/settingsUI5Store';
import type { NativeSortItem } from '@/features/settings/store/ui5/sortList';
import { AppText } from '@/ui/controls/AppText';
import { DragSortList } from '@/ui/dialogs/sort/DragSortList';
import { ns } from '@/ui/theme/themeIndex';
import { dialogForm } from '../dialogForm';
import { RecordDialog } from '../RecordDialog';

interface SortSheetProps {
  title: string;
  /** The rows as they are stored. A drop renumbers them from 1. */
  storedRows: NativeSortItem[];
  /** The query that holds the rows, if they come from one. */
  queryKey?: QueryKey;
  /** The content after the grip; defaults to the name. */
  renderRow?: (row: NativeSortItem) => ReactNode;
  /** The sheet closes if this returns or resolves to true. */
  onSave: (rows: NativeSortItem[]) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

const sortForm = dialogForm(useSettingsUI5Store, (state) => state, ['su5NativeSortItems']);
const toForm = (rows: NativeSortItem[]) => ({ su5NativeSortItems: rows });

/** Puts a list in order by dragging. Mount it only while it is open: all sheets share one list in the store. */
export function SortSheet({
  title,
  storedRows,
  queryKey,
  renderRow = renderName,
  onSave,
  onHide,
  isSaving,
}: SortSheetProps) {
  return (
    <RecordDialog
      form="sheet"
      title={title}
      subtitle="Basılı tutarak sıralayın"
      heightRatio={0.92}
      scrolls={false}
      dialogForm={sortForm}
      record={storedRows}
      toForm={toForm}
      queryKeys={queryKey ? [queryKey] : []}
      isSaving={isSaving}
      onSave={({ su5NativeSortItems: rows }) => onSave(rows)}
      onHide={onHide}
    >
      {({ form }) => (
        <DragSortList
          rows={form.su5NativeSortItems}
          renderRow={renderRow}
          onReorder={useSettingsUI5Store.getState().updateSu5NativeSortItemsOrder}
        />
      )}
    </RecordDialog>
  );
}

const renderName = ({ name }: NativeSortItem) => (
  <AppText weight="medium" lines={1} style={ns.flex1}>
    {name}
  </AppText>
);
