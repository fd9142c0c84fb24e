import type { SliceTools } from '@/core/store/sliceTools';

/** Keyed by dialog and field, such as "addDept_posMenu". A missing key is hidden. */
export const PICKERS = { visibleKeys: {} as Record<string, boolean> };

export const pickerActions = ({ reset, edit }: SliceTools<typeof PICKERS>) => ({
  setSu5PickerVisible: edit(
    'setPickerVisible',
    (pickers, { key, visible }: { key: string; visible: boolean }) => {
      pickers.visibleKeys[key] = visible;
    },
  ),
  hideSu5AllPickers: reset('hideAllPickers'),
});
