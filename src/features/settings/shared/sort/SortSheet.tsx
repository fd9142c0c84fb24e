import type { QueryKey } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { useSettingsUI5Store } from '@/features/settings/store/ui5/settingsUI5Store';
import type { NativeSortItem } from '@/features/settings/store/ui5/sortList';
import { AppText } from '@/ui/controls/AppText';
import { DragSortList } from '@/ui/dialogs/sort/DragSortList';
import { ns } from '@/ui/theme/themeIndex';
import type { DialogForm } from '../dialogForm';
import { FormDialog } from '../FormDialog';
import { useRecordForm } from '../useRecordForm';

interface SortSheetProps {
  title: string;
  subtitle?: string;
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

const store = useSettingsUI5Store.getState;

interface SortForm {
  rows: NativeSortItem[];
}

const toForm = (rows: NativeSortItem[]): SortForm => ({ rows });
const sortForm: DialogForm<SortForm> = {
  get: () => ({ rows: store().su5NativeSortItems }),
  set: ({ rows = [] }) => store().setSu5NativeSortItems(rows),
  reset: store().resetSu5NativeSortItems,
};

/** Puts a list in order by dragging. Mount it only while it is open: all sheets share one list in the store. */
export function SortSheet({
  title,
  subtitle = 'Basılı tutarak sıralayın',
  storedRows,
  queryKey,
  renderRow = renderName,
  onSave,
  onHide,
  isSaving,
}: SortSheetProps) {
  const rows = useSettingsUI5Store((state) => state.su5NativeSortItems);
  useRecordForm(sortForm, storedRows, toForm, queryKey ? [queryKey] : []);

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
